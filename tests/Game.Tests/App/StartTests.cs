/*
 * Checks the start of the app: the order of its loading moments, what it waits for, which failures
 * stop it, and which commands left by an earlier launch it carries out. Tests either run the start
 * in one go with BeginAndLoad, or call Begin, step the game by hand and finish with GoOnLoading.
 * Most of the evidence comes from Probe, a feature put into the list beside the real ones. It
 * notes the moments it got through, and can be told to fail once or to hang.
 */
using Spindrift.App;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class StartTests
{
    [Fact]
    public void The_first_frame_is_the_loading_screen_and_nothing_else()
    {
        using var game = TestGame.Start();
        var probe = new Probe();
        var app = new SpindriftApp([.. FeatureList.All(), probe]);
        app.Begin();
        game.Step();
        Assert.NotNull(Find.First<LoadingScreen>());
        // One step after Begin shows the screen before a feature has had even its first moment, so
        // slow features cannot delay the first picture.
        Assert.Empty(probe.Had);

        Assert.True(app.GoOnLoading());
        Assert.Equal(Probe.Moments, probe.Had);
        game.Play(1);
        Assert.Null(Find.First<LoadingScreen>());
        Assert.True(BarWindowController.Instance!.MainMenu.Current.IsShown);
    }

    [Fact]
    public void The_game_loads_before_its_window_is_there_but_the_lobby_waits_to_see_its_size()
    {
        var window = new QuietWindow { IsShown = false };
        using var game = TestGame.Start(new Devices { Window = window });
        var probe = new Probe();
        var app = new SpindriftApp([.. FeatureList.All(), probe]);
        app.Begin();
        // The window stays hidden throughout, so reaching Complete shows that loading does not
        // depend on it. Waiting for the workers before each step keeps the loop from spinning
        // through frames while they are busy.
        while (!probe.Had.Contains("Complete"))
        {
            game.AwaitWorkers();
            game.Step();
        }
        game.Play(0.5f);
        // Half a second after Complete there is still no lobby, because its layout needs the size
        // of a window that is not shown yet.
        Assert.Null(BarWindowController.Instance);

        (window.Width, window.Height, window.IsShown) = (1600, 900, true);
        Assert.True(app.GoOnLoading());
        // The lobby must span the 1600 set just above, within a tolerance of 1, and not a size
        // from before the window was shown.
        Assert.Equal(1600, BarWindowController.Instance!.Object.Box!.OnScreen.Width, 1f);
    }

    [Fact]
    public void Behind_other_windows_the_start_goes_on_and_the_game_stands_still()
    {
        using var game = TestGame.Start();
        var app = new SpindriftApp();
        app.Begin();
        game.Step();
        Assert.True(app.IsLoading);
        Assert.True(app.GoOnLoading());
        // Running in the background is only for the load. Once that is over the flag must be off,
        // so that the game stands still behind other windows.
        Assert.Equal((false, false), (app.IsLoading, game.Game.Devices.Window.RunsInBackground));
    }

    [Theory]
    [InlineData("Preload")]
    [InlineData("Init")]
    [InlineData("LoadParameters")]
    [InlineData("LoadPlayer")]
    [InlineData("Install")]
    [InlineData("Lobby")]
    public void A_failed_start_says_so_and_goes_on_where_it_stood(string moment)
    {
        using var game = TestGame.Start();
        // The failing probe sits between two others, so the moment is done for one and still to
        // come for the other when the start stops. Its fault is gone after the first throw, which
        // lets the second try succeed.
        Probe before = new(), failing = new() { Fails = moment }, after = new();
        game.Expect("planted", times: 1);
        if (moment == "Lobby") game.Expect("could not be made");
        var app = new SpindriftApp([.. FeatureList.All(), before, failing, after]);
        Assert.False(app.BeginAndLoad());
        game.Play(1);
        // A failed start must not let the lobby through, whichever moment failed.
        Assert.Null(BarWindowController.Instance);

        Assert.Single(Find.All<PushButton>(), static button => button.Text == "Try again").Click();
        Assert.True(app.GoOnLoading());
        Assert.Equal(LobbyContext.Name, game.Game.Scenes.Active);
        Assert.Equal(Probe.Moments, after.Had);
        // An exact match means that going on did not repeat a moment which "before" already had.
        // In the Lobby case it had noted the lobby before its neighbour threw and may note it
        // again when the scene is made anew, so it is not compared.
        if (moment != "Lobby") Assert.Equal(Probe.Moments, before.Had);
    }

    [Theory]
    [InlineData("WarmUp")]
    [InlineData("Fetch")]
    [InlineData("Load")]
    [InlineData("CatchUp")]
    [InlineData("Complete")]
    public void What_only_one_feature_needs_does_not_stop_the_start(string moment)
    {
        using var game = TestGame.Start();
        var other = new Probe();
        game.Expect("planted", times: 1);
        // The failing probe comes first and the other one last, so the whole list of features
        // still has to get its moment after the throw.
        Assert.True(new SpindriftApp([new Probe { Fails = moment }, .. FeatureList.All(), other]).BeginAndLoad());
        Assert.Equal(Probe.Moments, other.Had);

        var isTold = false;
        // The handler is added when loading is already over, and must be called on the spot.
        // Otherwise late subscribers would wait for an event that has passed.
        Resolver.Need<Loader>().successLoadingEventHandler += () => isTold = true;
        Assert.True(isTold);
    }

    [Fact]
    public void Something_that_never_warms_up_holds_the_start_for_ten_seconds()
    {
        using var game = TestGame.Start();
        var probe = new Probe { Hangs = "WarmUp" };
        var app = new SpindriftApp([.. FeatureList.All(), probe]);
        app.Begin();
        // After 9 seconds Init is still held back. At 10.5 seconds the limit has passed and the
        // start can be finished, although this probe's WarmUp never ends.
        game.Play(9);
        Assert.DoesNotContain("Init", probe.Had);
        game.Play(1.5f);
        Assert.True(app.GoOnLoading());
    }

    /// <summary>
    /// Names are handed over instead of features, so each case reads well in the test list and
    /// builds its own fresh set of features.
    /// </summary>
    public static TheoryData<string> OptionalFeatures() =>
        [.. FeatureList.Optional().Select(static feature => feature.GetType().Name)];

    [Theory]
    [MemberData(nameof(OptionalFeatures))]
    public void The_game_runs_without(string feature)
    {
        using var game = TestGame.Start();
        Assert.True(new SpindriftApp(FeatureList.All().Where(other => other.GetType().Name != feature)).BeginAndLoad());
        Home.Play(game);
        game.Play(2);
        Assert.True(LevelManager.Instance!.GameTime > 0);
    }

    /// <summary>
    /// An unknown action is skipped and the one after it still counts. A list cut off in the middle
    /// does nothing, and the start must succeed even then.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("""[{"action":"fly"},{"action":"clear_progress"}]""", true)]
    [InlineData("""[{"action":"fly"}]""", false)]
    [InlineData("""[{"action":"clear_pro""", false)]
    public void A_start_command_is_done_once(string? commands, bool wipes)
    {
        var files = new MemoryStorage();
        // Each launch adds 70 coins. With a wipe the three launches begin with 0, 0 and 70, and
        // the last figure shows that the command was not carried out again. Without one they begin
        // with 0, 70 and 140.
        Launch(coins: 0, () =>
        {
            files.Write(GeneratedLevelStorage.FileName(7), "made for the old player");
            if (commands is null) StartCommands.Queue(StartCommands.ClearProgress);
            else files.Write("start_actions.json", commands);
        });
        Launch(coins: wipes ? 0 : 70);
        Assert.Equal(!wipes, files.Exists(GeneratedLevelStorage.FileName(7)));
        Launch(coins: wipes ? 70 : 140);

        void Launch(long coins, Action? then = null)
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            Assert.True(new SpindriftApp().BeginAndLoad());
            var purse = Resolver.Need<IGlobalVariables>();
            Assert.Equal(coins, purse.GetCurrency(Currency.Coins));
            // Visits live in the preferences and not in the purse, so they show that the wipe
            // reaches both. With 70 coins at the start the count must be 1, and it is then set to
            // 70 / 70 + 1 = 2.
            Assert.Equal(coins / 70, Preferences.GetInt("visits"));
            purse.AddCurrency(Currency.Coins, 70, save: true);
            Preferences.Set("visits", (int)coins / 70 + 1);
            // Runs after the start, so a command queued here is left for the next launch.
            then?.Invoke();
        }
    }

    /// <summary>Notes the moments that went well. One may fail the first time, or never end.</summary>
    sealed class Probe : Feature
    {
        /// <summary>
        /// Compared as a whole with what a probe had, so it fixes the order as well as the set. A
        /// new moment in Feature needs its place here and an override below.
        /// </summary>
        public static readonly string[] Moments =
        [
            "Preload", "WarmUp", "Init", "LoadParameters", "AfterParameters", "LoadPlayer", "AfterPlayer", "Fetch", "Install", "Load",
            "AfterLoads", "CatchUp", "Complete", "Lobby",
        ];

        /// <summary>
        /// Fails is cleared by the first throw, while Hangs stays and keeps its moment from ever
        /// ending.
        /// </summary>
        public string? Fails, Hangs;

        public List<string> Had { get; } = [];

        public override void Preload() => Have("Preload");

        public override IEnumerator WarmUp() => Later("WarmUp");

        public override void Init() => Have("Init");

        public override IEnumerator LoadParameters() => Later("LoadParameters");

        public override void AfterParameters() => Have("AfterParameters");

        public override IEnumerator LoadPlayer() => Later("LoadPlayer");

        public override void AfterPlayer() => Have("AfterPlayer");

        public override IEnumerator Fetch() => Later("Fetch");

        public override void Install() => Have("Install");

        public override IEnumerator Load() => Later("Load");

        public override void AfterLoads() => Have("AfterLoads");

        public override IEnumerator CatchUp() => Later("CatchUp");

        public override void Complete() => Have("Complete");

        public override void AddTo(LobbyLayers lobby) => Have("Lobby");

        /// <summary>
        /// Yields at least once before anything else, so even a moment without a hang ends, or
        /// fails, in a later resume and not in the call itself.
        /// </summary>
        IEnumerator Later(string moment)
        {
            do yield return null;
            while (Hangs == moment);
            Have(moment);
        }

        /// <summary>
        /// Clears the fault before it throws and notes nothing. With Fails set to "Init", the first
        /// call throws and leaves the list as it was, and the second adds "Init".
        /// </summary>
        void Have(string moment)
        {
            if (Fails == moment)
            {
                Fails = null;
                throw new InvalidOperationException("planted");
            }
            Had.Add(moment);
        }
    }
}
