/*
 * Draws one racer's balloon from two values, the shown place and the shown score, which may lag
 * behind the racer's record. Build assembles the scene, and UpdateView takes a record and puts the
 * balloon at the score last seen. Rise and Slide then animate the two values, and LateUpdate calls
 * Place, which turns them into a position and a tether length. Once the shown score reaches the
 * target, SetUpWinnerRewardView replaces a winner's portrait with a chest.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>A racer's balloon, which flies higher with more points. It stays where it was last seen until it is told to move.</summary>
public sealed class SkyRaceUserViewController(SkyRaceTrack track, bool isOwn) : SkyRaceBaseUserViewController
{
    public required SkyRaceUserViewLastScoreProvider lastScoreProvider;
    public SkyRaceFinishRewardsProvider? finishRewardsProvider;

    /// <summary>
    /// A random phase keeps the balloons from bobbing in step.
    /// </summary>
    readonly Bobbing _bobbing = new() { Phase = Dice.Range(0f, 60f) };
    readonly StripFace _tether = new() { Paint = new(Palette.Lamp.Fade(isOwn ? 0.85f : 0.5f), Palette.Lamp.Fade(0)) };
    readonly GlowFace _flame = new() { Color = Palette.SaffronHi, Blur = 26 };
    readonly PushButton finishRewardView = new() { TextSize = 38, Breathes = true };
    readonly ParticleSystem? _confetti = isOwn ? Paper.Cannon() : null;

    SceneObject? rewardView;
    /// <summary>
    /// The score the balloon is drawn at, a fraction during Rise. Only ShowScore writes it, so the
    /// counter and the height stay together.
    /// </summary>
    float _shownScore;

    public SkyRacePlayerData Racer { get; private set; } = null!;

    /// <summary>The place shown, a fraction while it changes.</summary>
    public float ShownPlace { get; set; }

    /// <summary>Whether the balloon has yet to rise to the racer's score.</summary>
    public bool IsBehind => _shownScore != Racer.playerScore;

    /// <summary>
    /// Goes by the shown score, not the racer's, so a winner's chest has to wait until the balloon
    /// has risen.
    /// </summary>
    public bool HasArrived => _shownScore >= controller.MaxLvlsProgress;

    /// <summary>The top of the racer's name, measured down from the middle of the balloon.</summary>
    float Basket => isOwn ? 122 : 106;

    /// <summary>Raises the balloon with a burst of its burner. The counter follows the height.</summary>
    public IEnumerator Rise()
    {
        if (!IsBehind) yield break;
        // A longer climb takes longer, up to a limit: 3 points take 0.55 + 0.36 = 0.91 seconds,
        // and 7 or more take 1.3.
        var seconds = Math.Min(1.3f, 0.55f + 0.12f * Math.Abs(Racer.playerScore - _shownScore));
        _flame.Object.ActiveSelf = true;
        _flame.Object.Count(0, 1, seconds, Flicker).Unscaled();
        yield return Object.Count(_shownScore, Racer.playerScore, seconds, ShowScore).Ease(Ease.SineInOut).Unscaled();
        _flame.Object.ActiveSelf = false;
        // IsBehind compares exactly, so the final score is set outright instead of relying on the
        // tween's last step.
        ShowScore(Racer.playerScore);

        // Half a sine wave grows the flame from nothing and shrinks it again, while the faster
        // sine makes it flicker by up to a fifth.
        void Flicker(float share) => _flame.Object.Scale = new(MathF.Sin(share * MathF.PI) * (1 + 0.2f * MathF.Sin(share * 50)));
    }

    /// <summary>Moves the balloon to its place, leaning into the movement.</summary>
    public Tween Slide(float seconds)
    {
        var from = ShownPlace;
        return Object.Count(0, 1, seconds, share =>
        {
            ShownPlace = float.Lerp(from, CurPlace, share);
            // The lean is 0 at both ends and greatest halfway. If the place is unchanged, the sign
            // is 0 and the balloon stays upright.
            _bobbing.Lean = 12 * Math.Sign(CurPlace - from) * MathF.Sin(share * MathF.PI);
        }).Ease(Ease.SineInOut).Unscaled();
    }

    /// <summary>Puts the chest of a winner's place on board.</summary>
    public void SetUpWinnerRewardView(bool isNews)
    {
        // A second call adds no second chest. Places count from 0, so with three winners 0 to 2
        // pass.
        if (rewardView != null || !HasArrived || CurPlace >= BaseSkyRaceController.Winners) return;
        var chest = track.Chests[CurPlace];
        avatarContainerParent.ActiveSelf = chest.Object.ActiveSelf = false;
        rewardView = SkyRaceArt.Chest(CurPlace).In(Box.Of(SkyRaceArt.PortraitSize(isOwn), SkyRaceArt.PortraitSize(isOwn))).Named("Chest");
        avatarContainerParent.Parent!.Add(rewardView);
        if (isNews) rewardView.PopIn();
        // Rivals' chests are for show; the player's can be clicked while the event is unfinished.
        if (!isOwn || controller.IsEventFinished) return;

        rewardView.Add(new Button(finishRewardView.Clicked = InvokeStartRewardActionEvent));
        finishRewardView.Object.ActiveSelf = true;
        if (!isNews) return;
        finishRewardView.Object.PopIn();
        _confetti!.Play();
        EventArt.Play(SoundNumber.LevelUp);
    }

    internal SceneObject Build()
    {
        avatarContainerParent.Box!.SizeDelta = new(SkyRaceArt.PortraitSize(isOwn));
        nameContainer.Style = Fonts.Action(isOwn ? 40 : 34, isOwn ? Palette.SaffronHi : Palette.White).Lifted();
        lvlCounter.Style = Fonts.Number(isOwn ? 50 : 42, Palette.White).Lifted();
        ArtContainer.Add(SkyRaceArt.Balloon(isOwn, _flame.In(Below(Basket - 62, 44, 56)), avatarContainerParent).With(_bobbing));

        var row = this.In(Box.On(0, 0, 0, 0),
            _tether.In(Box.Of(6, 0)), ArtContainer, nameContainer.In(Below(Basket + 4, 164, 44)),
            lvlCounter.In(Below(Basket + 46, 164, 56)),
            finishRewardView.In(Below(Basket + 58, 164, 76)).Named("Take").Key("race_take"));
        _flame.Object.ActiveSelf = finishRewardView.Object.ActiveSelf = false;
        if (_confetti is null) return row;
        row.Add(_confetti.In(Box.Of(0, 0)));
        _confetti.Object.Angle = 150;       // aimed over the board, from the corner where the winners are
        return row;

        // Turns a top edge, measured downwards, into a centre: a top of 126 and a height of 44
        // give y = -148.
        static Box Below(float top, float width, float height) => Box.On(0.5f, 0.5f, width, height, y: -top - height / 2);
    }

    protected override void UpdateView(SkyRacePlayerData record)
    {
        base.UpdateView(Racer = record);
        ShownPlace = CurPlace;
        // May be lower than the racer's score, which leaves IsBehind true and gives Rise something
        // to do.
        ShowScore(lastScoreProvider.GetLastUserScore(record.playerScore));
        SetUpWinnerRewardView(isNews: false);
        if (isOwn && controller.WinningPlace != null) finishRewardsProvider?.InitUserView(controller, this);
    }

    protected override void LateUpdate() => Place();

    internal void Place()
    {
        var at = Object.Box!.Place = track.PointOf(ShownPlace, _shownScore / controller.MaxLvlsProgress);
        // The tether starts below whatever hangs lowest: the button ends 134 below the basket
        // line, the counter 102 and the name 48, each with some room added.
        var top = Basket + (finishRewardView.Object.ActiveSelf ? 150 : lvlCounter.Enabled ? 112 : 60);
        // Near the ground the difference can fall below zero, so the length stops at 0.
        var length = Math.Max(0, at.Y - top - SkyRaceTrack.GroundOf(ShownPlace) + 30);
        (_tether.Object.Box!.SizeDelta, _tether.Object.Box.Place) = (new(6, length), new(0, -top - length / 2));
    }

    void ShowScore(float score)
    {
        // Stores the exact score but displays a whole one, so 4.6 reads as 5.
        var whole = (int)MathF.Round(_shownScore = score);
        SetUserProgress(whole);
        lvlCounter.Enabled = whole > 0 && !HasArrived;
    }
}
