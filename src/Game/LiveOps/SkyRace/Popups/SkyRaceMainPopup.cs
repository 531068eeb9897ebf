/*
 * Shows the race board with one of two sets of controls, for a player still racing or for one with
 * a winning place. Layout builds both sets and connects the rewards provider to the board and to
 * this popup, and ObjectiveInit chooses the set. The provider's events bracket the ceremony: the
 * first blocks closing, the last allows it again and closes the popup.
 */
namespace Spindrift.LiveOps;

/// <summary>The board of the race, with the reward for a winner.</summary>
public sealed class SkyRaceMainPopup : SinglePlayerEventMainPopup
{
    public const string PopupName = "SkyRaceMain";

    readonly BaseSkyRaceController _race = Resolver.Need<BaseSkyRaceController>();
    readonly LocalizedText completedDescription = new();
    readonly OnOffObjects _completed = new();

    /// <summary>
    /// True from the provider's started event to its finished event, so the popup cannot close in
    /// the middle of the ceremony.
    /// </summary>
    bool _isRewarding;

    public SkyRaceMainPopup() => (tutorialPopupName, _blackout) = (SkyRaceRulesPopup.PopupName, false);

    public SkyRaceViewController Board { get; } = new();

    protected override bool IsFullScreen => true;

    public override void ObjectiveInit(params object?[]? objects)
    {
        base.ObjectiveInit(objects);
        _completed.SetStatus(_race.WinningPlace != null);
    }

    public override bool IsReadyToClose(bool isOpenNewPopup, bool isCloseButton) => !_isRewarding;

    protected override SceneObject Layout()
    {
        var (bubble, screen) = (new RewardBubble(), new SceneObject("Race", Box.Fill()));
        var finishRewardsProvider = new SkyRaceFinishRewardsProvider { description = completedDescription, covered = screen };
        finishRewardsProvider.RewardActionStartedEvent += OnRewardActionStarted;
        finishRewardsProvider.RewardActionFinishedEvent += OnRewardActionFinished;
        // The board passes this on to each row it creates, so it must be set before the rows are
        // built.
        Board.finishRewardsProvider = finishRewardsProvider;

        SceneObject[] racing =
        [
            TimerPill(Box.At(396, 148, 288, 58)),
            Sentence().Key("race_goal", _race.MaxLvlsProgress),
            BigButton("Play", "play", OnPlayButtonClick),
        ];
        // These share the racing set's area of the screen, so one set has to be hidden. The button
        // does nothing while the board has no rows.
        SceneObject[] arrived =
        [
            WellFace.Pill().At(376, 148, 328, 58,
                new Icon(Icons.Check).At(-6, -2, 60, 60),
                Fonts.Label(34, Palette.MintHi).Says().Shrinks(24).In(Box.Fill(left: 56, right: 16)).Key("completed")),
            Sentence().With(completedDescription),
            BigButton("TakeReward", "race_take", () => Board.Views.LastOrDefault()?.InvokeStartRewardActionEvent()),
        ];
        (_completed.offObjects, _completed.onObjects) = ([.. racing], [.. arrived]);

        screen.Add(new StripFace { Paint = new(Palette.SeaOuter, Palette.SeaMid, 0.4f, Palette.SeaEdge) }.In(Box.Fill()));
        // A click on the background hides an open reward bubble.
        screen.Add(new Button(bubble.Hide).In(Edges.Upper(),
        [
            new GlowFace { Color = Palette.SeaCentre.Fade(0.5f), Blur = 300 }.At(240, 400, 600, 900),
            .. TitleBar("race_title"),
            .. racing, .. arrived,
            Board.Build(Box.At(40, 344, SkyRaceTrack.Width, SkyRaceTrack.Height), bubble),
            bubble.Build(),
        ]));
        // The provider sits beside the screen, not inside it, because it hides the screen during
        // the ceremony and would vanish with it.
        return new("SkyRace", Box.Fill()) { screen, finishRewardsProvider.In(Box.Fill()) };
    }

    static SceneObject Sentence() => Fonts.Body(44).Says().Shrinks(28).At(50, 234, 980, 70);

    static SceneObject BigButton(string name, string key, Action clicked) =>
        new PushButton { IsDisplay = true, TextSize = 140, Breathes = true, Clicked = clicked }
            .At(250, 1556, 580, 226).Named(name).Key(key);

    void OnRewardActionStarted()
    {
        SendGameEvent("SinglePlayerEventReward");
        _isRewarding = true;
    }

    void OnRewardActionFinished()
    {
        // Must be cleared before closing, since IsReadyToClose refuses while it is set.
        _isRewarding = false;
        onCloseButton();
    }
}
