/*
 * Starts the whole game over storages and installed files that were cut short, emptied or filled
 * with wrong values, and checks that it still runs and tells of the damage as it should. The
 * storage tests hand one set of files from game to game. The tests of shipped files work on an
 * InstalledCopy, which StartWith damages before the game starts, and AssertTold then reads the
 * log. Only a damaged economy stops the loading; the other files tested let the run begin.
 */
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Level;

namespace Spindrift.Tests;

/// <summary>The whole game, when it is killed and when its files are not as it left them.</summary>
public class DamageTests
{
    /// <summary>
    /// Plays and wins one run while Kills keeps the files as they stood along the way, then starts
    /// a new game from each of these states.
    /// </summary>
    [Fact]
    public void Killed_in_any_frame_of_a_run_the_game_starts_again_and_never_with_less()
    {
        var kills = new Kills();
        using (var game = TestGame.Start(new Devices { Storage = kills.Storage }))
        {
            new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad();
            kills.Play(game, 12);
            // The rings are broken without a frame in between, so what follows the win falls into
            // the frames of the next Play.
            var run = LevelManager.Instance!;
            while (run.Rings.Length > run.CurrentRingID) run.HitFirstRing(1000, null);
            kills.Play(game, 1);
        }
        // Coins and level hold what the previous kill had left, and won the earliest frame whose
        // files contain the won level, or int.MaxValue until one does.
        var (coins, level, won) = (0L, 0, int.MaxValue);
        kills.LookAtEach((files, frame) =>
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            Assert.True(new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad());
            var found = Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Coins);
            var reached = Resolver.Need<ILevelDataProvider>().CurrentLevelNumber;
            // Each state is measured against the one before it and not against the start, so a
            // loss between two neighbouring frames is found.
            Assert.True(found >= coins && reached >= level);
            (coins, level, won) = (found, reached, reached > 0 ? Math.Min(won, frame) : won);
        });
        Assert.True(coins > 0);
        // This fails as well if no state had the won level, since won is then still int.MaxValue.
        Assert.True(won < kills.Frame, "The won level was saved only when the game ended");
    }

    [Fact]
    public void Lists_with_something_else_in_place_of_a_record_cost_no_run_and_the_player_hears_of_it_once()
    {
        var files = new MemoryStorage();
        using (TestGame.Start(new Devices { Storage = files }))
        {
            // Both texts are valid JSON, so reading them succeeds and only the entry in the list
            // is of the wrong kind.
            Preferences.Set("GVDataUpgradable", """{"levels":[null]}""");
            Preferences.Set("GVDataGameable", """{"worlds":[7]}""");
        }
        for (var launch = 0; launch < 2; launch++)
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            // One line for each of the two damaged preferences, and only in the first launch.
            if (launch == 0) game.Expect("is damaged and begins anew", times: 2);
            new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad();
            game.Step(2);
            var labels = game.Game.Root.AllBelow<Label>(inactive: false);
            // The notice is on the screen once in launch 0 (1 - 0) and not at all in launch 1 (1 -
            // 1).
            Assert.Equal(1 - launch, labels.Count(label => label.Text == Localization.Get("save_begun_anew")));
            game.Play(12);
            LevelManager.Instance!.PrematureExit();
            Tools.RunEnd.Pass(() => game.Step());
        }
    }

    /// <summary>
    /// Null stands for a missing file. The texts cover an empty file, one cut off in the middle,
    /// one of another format, and valid JSON with a value of the wrong type.
    /// </summary>
    [Theory]
    [InlineData("texts/hud.tsv", null)]
    [InlineData("texts/hud.tsv", "")]
    [InlineData("texts/hud.tsv", "<html>\n")]
    [InlineData("texts/hud.tsv", "key\tEnglish\nhud_cut\tHal")]
    [InlineData("tuning/level.json", null)]
    [InlineData("tuning/upgrades.json", "{ \"damage\": ")]
    [InlineData("tuning/cards.json", "")]
    [InlineData("parameters.json", null)]
    [InlineData("ads.json", "{ \"locations\": ")]
    [InlineData("daily_quests.json", "")]
    [InlineData("leaderboard.json", "{ \"reward\": 7 }")]
    [InlineData("offers.json", null)]
    [InlineData("offers.json", "{ \"ver\": 2, ")]
    [InlineData("bundles/BundlesSources.json", null)]
    [InlineData("bundles/BundlesSources.json", "{ \"bundlesSources\": 7 }")]
    public void A_shipped_file_that_is_missing_or_damaged_is_named_in_one_line_and_the_game_goes_on(string file, string? content)
    {
        using var installed = new InstalledCopy();
        using var game = StartWith(installed, file, content);
        Assert.True(new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad());
        LanguageService.SetLanguage(SystemLanguage.German);
        game.Play(12);
        Assert.True(LevelManager.Instance!.IsActive);
        AssertTold(game, file);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{ \"products\": { ")]
    [InlineData("{ \"products\": 7 }")]
    [InlineData("{ \"resources\": { \"life\": { \"max\": \"many\" } } }")]
    public void Without_its_economy_the_game_says_so_in_one_line_and_starts_once_it_is_there(string? content)
    {
        const string Economy = "gems.json";
        using var installed = new InstalledCopy();
        // The good text is read before StartWith damages the copy, so that it can be put back
        // later.
        var whole = File.ReadAllText(Path.Combine(installed.Folder, Economy));
        using var game = StartWith(installed, Economy, content);
        var app = new SpindriftApp { Scene = InGameContext.Name };
        Assert.False(app.BeginAndLoad());
        game.Step(2);
        Assert.Contains(game.Game.Root.AllBelow<Label>(inactive: false), label => label.Text == Localization.Get("loading_damaged"));
        AssertTold(game, Economy);

        File.WriteAllText(Path.Combine(installed.Folder, Economy), whole);
        app.Loading.TryAgain();
        // The limit of 1000 rounds makes a loading that never ends fail the test instead of
        // hanging it.
        for (var i = 0; i < 1000 && !app.Loading.IsFinished; i++) game.Finish();
        Assert.True(app.Loading.IsFinished);
    }

    /// <summary>As players have it, without the developers' lines.</summary>
    static TestGame StartWith(InstalledCopy installed, string file, string? content)
    {
        var path = Path.Combine(installed.Folder, file);
        if (content is null) File.Delete(path);
        else File.WriteAllText(path, content);
        // The file has to be damaged by now, as the game may read it while it starts.
        var game = installed.Start();
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.release;
        // Lines with the bare name are let through, such as "hud" for texts/hud.tsv. How many
        // there are is left to AssertTold.
        game.Allow(Path.GetFileNameWithoutExtension(file));
        game.Allow("Failed to parse");
        return game;
    }

    static void AssertTold(TestGame game, string file)
    {
        // Counts warnings and errors from whatever source, so a second complaint about the same
        // file fails the test too.
        var told = Assert.Single(game.Log, static line => line.Level != LogLevel.Log).Text;
        Assert.Contains(Path.GetFileName(file), told);
        Assert.EndsWith("Install the game again.", told);
    }
}
