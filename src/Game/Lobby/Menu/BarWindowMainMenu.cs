namespace Spindrift.Lobby;

/// <summary>The Home page. It shows one chapter at a time, from the first to the two next locked ones, and the coin multiplier.</summary>
public sealed class BarWindowMainMenu : Component, IPlayButton
{
    const int LockedInSight = 2;

    /// <summary>Seconds after the start of a slide during which the arrows do not react.</summary>
    const float SlideTime = 1;

    readonly ILevelDataProvider _levels = Resolver.Need<ILevelDataProvider>();
    readonly Button _left = new(), _right = new();

    /// <summary>The hidden chapter view that slides in next.</summary>
    MainMenuChapterField _spare = new();

    double _restsUntil;

    BarWindowMainMenu() => (CurrentStage, _left.Clicked, _right.Clicked) = (MaxOpenedStage, PressMainGoL, PressMainGoR);

    /// <summary>The chapter view that is shown or is just sliding in.</summary>
    public MainMenuChapterField Current { get; private set; } = new();

    /// <summary>Index of the level that is shown.</summary>
    public int CurrentStage { get; private set; }

    /// <summary>Index of the last level that can be played.</summary>
    public int MaxOpenedStage => Math.Clamp(_levels.CurrentLevelNumber, 0, LastStage);

    int LastStage => Math.Max(0, _levels.TotalLevels - 1);

    int LastInSight => Math.Min(LastStage, MaxOpenedStage + LockedInSight);

    public void PressMainGoR() => SlideBy(1);

    public void PressMainGoL() => SlideBy(-1);

    /// <summary>Shows the player's current chapter.</summary>
    public void RefreshChapterFields()
    {
        CurrentStage = MaxOpenedStage;
        ShowCurrentChapterImmediate();
    }

    public void HardClick()
    {
        RefreshChapterFields();
        Current.PressPlay();
    }

    internal static SceneObject Build()
    {
        const float Height = Screen.CanvasHeight - BarWindowController.Top - BarWindowController.Bottom;
        var menu = new BarWindowMainMenu();
        return menu.In(Box.Of(Screen.CanvasWidth, Height),
            new RaysFace().At(540, 570, 0, 0),
            new SceneObject("Name", Box.Fill())
            {
                new FadesBehindWindows(),       // since many windows would cover only half of it
                Fonts.Display(124).Lifted().Says("Spindrift").At(140, 20, 800, 140).Named("Title").OnPanel(PanelItemLocation.Top, "Title"),
            },
            menu.Current.Object, menu._spare.Object,
            Arrow(menu._left, Icons.ArrowL, 6), Arrow(menu._right, Icons.ArrowR, 934),
            MainMenuOffer.Build().In(0, 1406, Screen.CanvasWidth, 100));
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(IPlayButton), this);

    protected override void Enable() => ShowCurrentChapterImmediate();

    static SceneObject Arrow(Button button, string icon, float x) =>
        button.At(x, 884, 140, 120, new Icon(icon).In(Box.Of(92, 92))).Named(icon).With(new CanvasGroup());

    void ShowCurrentChapterImmediate()
    {
        CurrentStage = Math.Min(CurrentStage, LastInSight);
        Current.SetData(CurrentStage, MaxOpenedStage);
        Current.Activate();
        _spare.Hide();
        SetMainArrow();
    }

    void SlideBy(int side)
    {
        var target = CurrentStage + side;
        if (Time.UnscaledNow < _restsUntil || target < 0 || target > LastInSight) return;
        (_restsUntil, CurrentStage) = (Time.UnscaledNow + SlideTime, target);
        (Current, _spare) = (_spare, Current);
        Current.SetData(target, MaxOpenedStage);
        Current.ComeFrom(side);
        _spare.LeaveTo(-side);
        Swell.Play((side > 0 ? _right : _left).Object, power: 2);
        SetMainArrow();
    }

    /// <summary>Updates the arrows. The right one is faint before a chapter that cannot be viewed yet, and hidden at the last.</summary>
    void SetMainArrow()
    {
        Show(_left, isThere: CurrentStage > 0, leadsOn: true);
        Show(_right, isThere: CurrentStage < LastStage, leadsOn: CurrentStage < LastInSight);

        static void Show(Button arrow, bool isThere, bool leadsOn) =>
            (arrow.Object.ActiveSelf, arrow.Interactable, arrow.Object.Get<CanvasGroup>()!.Alpha) = (isThere, leadsOn, leadsOn ? 1 : 0.2f);
    }
}
