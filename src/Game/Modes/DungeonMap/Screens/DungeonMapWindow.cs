/*
 * Holds one screen at a time and decides which one the manager's state allows. Open sets the mode
 * and calls ShowScreen, which passes the wish through Choose and Enter and puts the resulting
 * screen in place of the last. Over a level, closing the window means going back to the lobby,
 * unless code closed it and sees to what follows itself.
 */
namespace Spindrift.Modes;

/// <summary>
/// The single window of the dungeon map, in the lobby and between stages. It shows one screen at a time; screens keep no state and only
/// display the manager's.
/// </summary>
public sealed class DungeonMapWindow : UIDisplayWindow
{
    public enum Screen { Main, Map, Shop, Victory, Defeat, TutorialRetry }

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "DungeonMapWindow");

    readonly SceneObject _root = new("Screens", Box.Fill());
    SceneObject? _screen;
    /// <summary>
    /// Set before the window hides, so that ClosedElement does not leave for the lobby a second
    /// time or while a stage is starting.
    /// </summary>
    bool _closingByCode;

    /// <summary>The window while it is open, otherwise null.</summary>
    public static DungeonMapWindow? Current => OpenPopups.Current.Find<DungeonMapWindow>();

    public Screen Shown { get; private set; }

    /// <summary>Whether the window is open over a run's level, with nothing behind it to return to.</summary>
    public bool InGame { get; private set; }

    protected override bool IsFullScreen => true;

    static DungeonMapManager? Manager => D.I<DungeonMapManager>() is { IsLoaded: true } manager ? manager : null;

    public static void Show() => Open(Screen.Main, inGame: false);

    public static void ShowInGame(Screen screen)
    {
        if (screen == Screen.TutorialRetry) ShowTutorialRetry();
        else Open(screen, inGame: true);
    }

    public static void Open(Screen screen, bool inGame) => NeededWindow.Show<DungeonMapWindow>(Link,
        fill: window =>
        {
            // Must be set before the screen is built, since the screen's background depends on it.
            window.InGame = inGame;
            window.ShowScreen(screen);
        },
        missed: () =>
        {
            // Over a level there is nothing to fall back on, so the player is taken to the lobby,
            // where the window is asked for again.
            if (inGame) Leave(returnToWindow: true);
        });

    public static void ShowTutorialRetry() => DungeonChoicePopup.Show(
        Loc.Get("dngm_tut_retry_title"), Loc.Get("dngm_tut_retry_body"), Loc.Get("dngm_retry"), static () =>
        {
            // Anything but true leads to the lobby: no loaded manager, no run, or a run that
            // cannot continue.
            if (Manager?.CurrentRun?.ContinueInPlace() != true) Leave(returnToWindow: true);
        });

    /// <summary>Shows a screen, or another in its place: without a run there is no map, and an open shop comes first.</summary>
    public void ShowScreen(Screen screen)
    {
        // The wish is kept even if the manager is not loaded yet; OpenedElement then tries again
        // with it.
        Shown = screen;
        if (Manager is not { } manager) return;
        Shown = Choose(manager, screen);
        Put(Shown switch
        {
            Screen.Map => new DungeonMapScreen(this, manager),
            Screen.Shop => new DungeonShopScreen(this, manager),
            Screen.Victory => new DungeonVictoryScreen(this, manager),
            Screen.Defeat => new DungeonDefeatScreen(this, manager),
            _ => new DungeonMainScreen(this, manager),
        });
    }

    public void Close()
    {
        _closingByCode = true;
        HideWindow();
    }

    public void LeaveToLobby(bool returnToWindow)
    {
        // Ignores a second press while the window is already closing.
        if (_closingByCode) return;
        Close();
        Leave(returnToWindow);
    }

    internal void Put(DungeonScreen screen)
    {
        var before = _screen;
        before?.ActiveSelf = false;
        before?.Destroy();
        _root.Add(_screen = screen.Build());
        // The first screen appears together with the window; only one that replaces another fades
        // in.
        if (before != null) screen.Appear();
    }

    protected override SceneObject Layout() => _root;

    protected override void OpenedElement()
    {
        if (_screen is null) ShowScreen(Shown);
    }

    protected override void ClosedElement()
    {
        // Only a closing by the player over a level goes on from here, not one in the lobby, by
        // code or on quitting.
        if (!InGame || _closingByCode || !Object.Active || Game.IsQuitting) return;
        Manager?.CloseShop();
        Leave(returnToWindow: true);
    }

    static void Leave(bool returnToWindow)
    {
        // The request is made before leaving, so that it is in place when the lobby comes up.
        if (returnToWindow) Manager?.RequestReturnToWindow();
        DungeonMapFlow.LeaveToLobby();
    }

    /// <summary>
    /// The order of the cases counts: a shop that is not open turns into the map if there is a run.
    /// Whatever fits no case, such as a map without a run, goes through Enter.
    /// </summary>
    static Screen Choose(DungeonMapManager manager, Screen wanted) => wanted switch
    {
        Screen.Shop when manager.CurrentRun is { State.shop.open: true } => wanted,
        Screen.Map or Screen.Shop when manager.HasRun => Screen.Map,
        Screen.Victory when manager.LastRun != null => wanted,
        Screen.Defeat => wanted,
        _ => Enter(manager),
    };

    /// <summary>
    /// Even a request for the main screen can lead elsewhere. News of the last run comes first, one
    /// item per call: after an interrupted run is reported, an unseen victory waits for the next
    /// entry. A run that stopped at its shop gets the shop opened again.
    /// </summary>
    static Screen Enter(DungeonMapManager manager)
    {
        manager.MarkNewModeSeen();
        if (manager.ConsumeInterrupted() && manager.LastRun != null) return Screen.Defeat;
        if (manager.ConsumeUnseenVictory()) return Screen.Victory;
        DungeonMapAnalytics.ModeOpen(manager);
        if (manager.CurrentRun is not { IsAtShop: true }) return Screen.Main;
        manager.OpenShop();
        return Screen.Shop;
    }
}
