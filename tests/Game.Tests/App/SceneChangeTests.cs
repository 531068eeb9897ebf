/*
 * Takes the app from lobby to level and back, and checks the order in which the scene loader
 * reports, who gets the back key, and how refused loads, failed loads and the lobby's queue of
 * idle steps behave. The constructor loads the lobby before each test. Loader events, menu calls
 * and mode callbacks write their lines into _heard, so one list shows their order, and a test
 * clears it before a stretch it wants to compare. The class also plays two parts itself: observer
 * of the loaded event, and a launch mode whose loading throws.
 */
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Level;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Tools;

namespace Spindrift.Tests;

public sealed class SceneChangeTests : IDisposable, IGameEventObserver, IModeLaunch
{
    readonly TestGame _game = TestGame.Start();
    readonly List<string> _heard = [];
    readonly SceneLoaderManager _scenes;

    public SceneChangeTests()
    {
        new SpindriftApp
        {
            // The handler is attached in Loaded, early enough to catch the lobby's own StartGame
            // call, which the first test expects as the only line.
            Scene = LobbyContext.Name,
            Loaded = () => Resolver.Need<IGlobalStatesController>().OnBehaviourMenuElementsCalledAction += _heard.Add,
        }.BeginAndLoad();
        _scenes = Resolver.Need<SceneLoaderManager>();
        _game.Play(1);
    }

    [Fact]
    public void The_lobby_leads_into_the_level_and_the_level_back()
    {
        Assert.Equal(["StartGame"], _heard);
        Assert.Equal("Lobby", _scenes.currentSceneName);
        // Fetched while the lobby still stands, because the resolver no longer finds it
        // afterwards. The handler below reads IsDestroyed through this reference, so "left Lobby:
        // True" means the old scene was already gone when that event came.
        var queue = Resolver.Need<LobbyIdleScenario>();
        _scenes.SceneLoadStart += name => _heard.Add("start " + name);
        _scenes.TmpSceneLoaded += (from, _) => _heard.Add($"left {from}: {queue.IsDestroyed}");
        _scenes.SceneReadyToShow += () => _heard.Add("ready " + _scenes.sceneLoading);
        _scenes.SceneLoaded += () => _heard.Add("loaded " + _scenes.sceneLoading);
        Resolver.Need<IGameEventObserverble>().Subscribe(this, SceneLoaderManager.LoadedEvent);

        _heard.Clear();
        BarWindowController.Instance!.MainMenu.Current.PressPlay();
        Assert.True(BackKey.Press(), "the curtain takes the key");
        _game.Play(10);
        // sceneLoading is still true when the scene is ready to show and has turned false by the
        // time SceneLoaded comes. The game event with both scene names follows last, so its
        // observers may rely on a finished load.
        Assert.Equal(
            ["start InGameContext", "left Lobby: True", "StartLevel", "ready True", "loaded False", "Lobby > InGameContext"], _heard);
        Assert.Null(Resolver.Find<LobbyIdleScenario>());

        // The run is won by hits of 1000 on the first ring until it reports its end, so the test
        // does not depend on a player's aim.
        var run = LevelManager.Instance!;
        while (!run.IsRunFinished) run.HitFirstRing(1000, null);
        _game.Play(2);
        _heard.Clear();
        RunEnd.Pass(() => _game.Step());
        Find.First<RunEndScreen>()!.Continued!();
        _game.Play(1);
        Assert.Equal(SceneType.Lobby, _scenes.ActiveSceneType);
        Assert.Equal(2, _heard.Count(static line => line == "GoToMenu"));       // once to leave, once for the widgets
        Assert.Equal(1, Resolver.Need<IGlobalVariables>().GetCampaignRunsCount());
        var result = Resolver.Need<ILobbyToInGamePasser>().LastInGameResultEventArgs!;
        Assert.Equal(("WinScenario.win", "1", true), (result.GetArg("eventId"), result.GetArg("lvlTitle"), result.GetArg("isMainSeason")));
    }

    [Fact]
    public void A_scene_that_still_waits_behind_the_curtain_does_not_get_the_back_key()
    {
        // The local iterator captures this flag and looks at it whenever it is resumed, so the
        // test decides when the load may end.
        var isReady = false;
        _scenes.LoadScene(InGameContext.Name, 0, Waiting());
        _game.Play(2);
        // The new scene is already the active one while the load still counts as running. This is
        // the gap in which a back key could reach a level that nobody sees yet.
        Assert.Equal((true, InGameContext.Name), (_scenes.sceneLoading, _game.Game.Scenes.Active));
        BackKey.Press();
        Assert.False(OpenPopups.Current.IsAnyOpen);

        isReady = true;
        _game.Play(1);
        BackKey.Press();
        Assert.IsType<Settings.SettingsWindow>(OpenPopups.Current.TopWindow);

        IEnumerator Waiting()
        {
            while (!isReady) yield return null;
        }
    }

    [Fact]
    public void A_second_load_is_refused_and_its_mode_hears_of_it()
    {
        var entry = Resolver.Need<ObsidiaInGameEntry>();
        // This instance stands in for the mode, so a refusal arrives at NotifyLaunchFailed and is
        // written down.
        entry.Modes[InGameScenario.Infinite] = this;
        Assert.True(_scenes.ReloadScene());
        Assert.False(_scenes.LoadScene(InGameContext.Name));
        Resolver.Need<ILobbyToInGamePasser>().SetScenario(InGameScenario.Infinite);
        Assert.False(entry.EnterInGame("-1"));
        Assert.Contains("launch failed", _heard);

        _game.Play(1);
        // The scenario is not set again. Had Infinite outlived the refusal, this entry would go to
        // the mode of this class, whose Load throws, and no campaign level would be active.
        Assert.True(entry.EnterInGame("-1"));
        _game.Play(10);
        Assert.True(LevelManager.Instance!.IsActive);       // the campaign, not the mode
    }

    [Theory]
    [InlineData("unknown", "No scene is named")]
    [InlineData("broken", "planted")]
    [InlineData("awaitable", "planted")]
    [InlineData("mode", "planted")]
    [InlineData("scene of a mode", "planted")]
    public void A_load_that_fails_leads_back_to_the_lobby_and_the_next_one_works(string fault, string logged)
    {
        _game.Expect(logged, times: 1);
        // The scene is known by name but its factory throws. That case logs a second message
        // besides the planted one, which is why "broken" has an extra expectation below.
        _game.Game.Scenes.Register("broken", static () => throw new InvalidOperationException("planted"));
        var entry = Resolver.Need<ObsidiaInGameEntry>();
        if (fault == "broken") _game.Expect("could not be made");
        // True for both "mode" and "scene of a mode". Only these two go through EnterInGame with a
        // mode, so only they must bring the "launch failed" line.
        var isMode = fault.EndsWith("mode", StringComparison.Ordinal);
        if (isMode)
        {
            var sound = _scenes.DefaultLoader;
            // For "scene of a mode" the loader of the scene fails instead of the mode's own Load.
            // The sound loader is put back right after the entry, since the last launch of this
            // test needs it.
            if (fault != "mode") _scenes.DefaultLoader = _ => Throw();
            entry.Modes[InGameScenario.Dungeon] = this;
            Resolver.Need<ILobbyToInGamePasser>().SetScenario(InGameScenario.Dungeon);
            entry.EnterInGame("-1");
            _scenes.DefaultLoader = sound;
        }
        else if (fault == "awaitable") _scenes.LoadScene(InGameContext.Name, 0, Throw());
        else _scenes.LoadScene(fault);
        _game.Play(2);
        Assert.Equal((false, LobbyContext.Name), (_scenes.sceneLoading, _game.Game.Scenes.Active));
        Assert.Equal(isMode, _heard.Contains("launch failed"));
        BackKey.Press();
        Assert.True(Resolver.Need<IPopupManager>().IsPopupOpenedOrOpening, "the curtain has given the key back to the lobby");

        // The scenario was left on Dungeon by the mode cases and is not reset here. An active
        // campaign level shows that the failure cleared it.
        Assert.True(entry.EnterInGame("-1"));
        _game.Play(10);
        Assert.True(LevelManager.Instance!.IsActive);
    }

    [Fact]
    public void Steps_of_the_lobby_come_one_after_the_other_whatever_one_of_them_does()
    {
        // The open settings window holds the whole queue back. Once it closes, the item that
        // throws costs one log entry and no more, and the item with the callback blocks "last"
        // until finish is called. "later" was added before "last" but is not due, so it is passed
        // over and stays in the queue.
        var queue = Resolver.Need<LobbyIdleScenario>();
        Action? finish = null;
        var isDue = false;
        _heard.Clear();
        _game.Expect("planted", times: 1);
        BehaviourMenuWindows.Show<Settings.SettingsWindow>();
        queue.AddIdle(new SimpleScenarioItem(() => isDue, () => _heard.Add("later"), isRemovable: true));
        queue.AddIdle(new SimpleScenarioItem(() => _heard.Add("last")));
        queue.AddIdle(done => finish = done, isHighPriority: true);
        queue.AddIdle(new Throwing(), isHighPriority: true);
        _game.Play(1);
        Assert.Null(finish);            // a window is open

        OpenPopups.Current.CloseAll();
        _game.Play(1);
        Assert.Empty(_heard);           // the first has not called back
        finish!();
        _game.Play(1);
        Assert.Equal(["last"], _heard);

        isDue = true;
        // A frame in which an item waits in the queue must not allocate.
        Assert.Equal(0, Garbage.Of(() => _game.Game.Step(TestGame.Frame)));
        _game.Game.SetPaused(true);
        _game.Game.SetPaused(false);
        _game.Play(1);
        // This tells that "later" has run by the end of the pause, the resume and the second of
        // play, not which of them set it off.
        Assert.Equal(["last", "later"], _heard);
    }

    [Fact]
    public void A_popup_that_nobody_has_asked_for_waits_until_a_test_wants_it()
    {
        _heard.Clear();
        // The condition holds from the start, so it is isPopupScenario alone that keeps the item
        // waiting until Uninvited.Welcome is called.
        Resolver.Need<LobbyIdleScenario>().AddIdle(
            new SimpleScenarioItem(static () => true, () => _heard.Add("popup"), isRemovable: true, isPopupScenario: true));
        _game.Play(1);
        Assert.Empty(_heard);
        Uninvited.Welcome();
        _game.Play(1);
        Assert.Equal(["popup"], _heard);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Subscribed for the loaded event only, so both scene names can be read without looking at
    /// eventId.
    /// </summary>
    void IGameEventObserver.OnNext(string eventId, GameEventsArgs args) =>
        _heard.Add($"{args.GetArg("prevSceneName")} > {args.GetArg("sceneName")}");

    IEnumerator IModeLaunch.Load(LevelLoader loader) => Throw();

    void IModeLaunch.NotifyLaunchFailed() => _heard.Add("launch failed");

    /// <summary>
    /// An iterator runs nothing when it is called. The exception comes when it is resumed after the
    /// first yield, so the failure strikes in the middle of a load and not inside the call that
    /// starts it.
    /// </summary>
    static IEnumerator Throw()
    {
        yield return null;
        throw new InvalidOperationException("planted");
    }

    sealed class Throwing : AbstractScenarioItem
    {
        public override bool CheckCondition() => true;

        public override void Execute() => throw new InvalidOperationException("planted");
    }
}
