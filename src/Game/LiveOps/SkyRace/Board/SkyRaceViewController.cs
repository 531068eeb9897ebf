namespace Spindrift.LiveOps;

/// <summary>The board of the race. Until the race is accepted, it shows only the player's balloon and a button to take part.</summary>
public sealed class SkyRaceViewController : SkyRaceBaseViewController<SkyRaceUserViewController>
{
    public SkyRaceFinishRewardsProvider? finishRewardsProvider;

    readonly SkyRaceUserViewLastScoreProvider _lastScores;
    readonly SkyRaceUserViewAnimationController animController;

    SceneObject defaultView = null!;

    /// <summary>Whether the race has changed since the rows were built.</summary>
    bool _isStale;

    public SkyRaceViewController()
    {
        Track = new SkyRaceTrack(skyRaceController.GetAmountOfBots() + 1);
        _lastScores = new SkyRaceUserViewLastScoreProvider(skyRaceController);
        animController = new SkyRaceUserViewAnimationController(Track) { flyObjStartPos = new("Start", Box.On(0.5f, 0, 0, 0, y: -190)) };
    }

    public SkyRaceTrack Track { get; }

    public bool IsAnimating => _isStale || animController.IsAnimating;

    public void AcceptEventClick()
    {
        if (skyRaceController.skyRaceEvent.TryOpenPopup()) skyRaceController.GrantEventAccess();
    }

    /// <param name="box">Must have the size of the track.</param>
    internal SceneObject Build(Box box, RewardBubble bubble)
    {
        var balloon = SkyRaceArt.Balloon(isOwn: true, new AvatarView().Portrait(Box.Of(118, 118), Palette.Lamp)).With(new Bobbing());
        defaultView = new SceneObject("Waiting", Box.On(0.5f, 0.5f, 0, 0, -35, 230))
        {
            balloon,
            new PushButton { Tones = Tones.Neutral, IsDisplay = true, TextSize = 64, Clicked = AcceptEventClick }
                .In(Box.On(0.5f, 0.5f, 460, 130, y: -250)).Named("Accept").Key("race_join"),
        };
        return this.In(box, Track.Build(bubble), defaultView, userViewsContainer, animController.flyObjStartPos).With(animController);
    }

    protected override SceneObject UserViewTemplate(SkyRacePlayerData racer) => new SkyRaceUserViewController(Track, racer.IsCurUser)
    {
        lastScoreProvider = _lastScores, finishRewardsProvider = finishRewardsProvider,
    }.Build();

    protected override void InitPlayersViews()
    {
        for (var place = 0; place < Track.Chests.Count; place++)
            Track.Chests[place].InitProductModel(skyRaceController.RewardsController.GetRewardByPlaceIndx(place));
        base.InitPlayersViews();
        defaultView.ActiveSelf = Views.Count == 0;
        if (skyRaceController.CurUserData != null) animController.Setup(skyRaceController, Views);
        foreach (var view in Views) view.Place();       // they are visible before their own first frame
    }

    protected override void Enable()
    {
        skyRaceController.SomethingChangedEvent += UpdateView;
        UpdateView();
    }

    /// <summary>Updates the board. Changes during an animation wait until it has ended.</summary>
    protected override void Update()
    {
        if (!_isStale || animController.IsAnimating) return;
        _isStale = false;
        InitPlayersViews();
    }

    protected override void Disable() => skyRaceController.SomethingChangedEvent -= UpdateView;

    void UpdateView() => _isStale = true;
}
