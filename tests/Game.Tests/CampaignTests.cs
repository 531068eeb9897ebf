/*
 * Plays the campaign over several launches and checks what is counted and what survives: runs,
 * completed levels, coins, broken rings, generated levels and the day of the first launch. Play
 * starts a game on the storage of the test and enters a run; disposing it closes the game, and
 * another Play is the next launch. Damage is done by writing to the storage or preferences between
 * two reads.
 */
using Spindrift.App;
using Spindrift.Meta;
using Spindrift.PlayerData;
using Spindrift.Tools;

namespace Spindrift.Tests;

public sealed class CampaignTests
{
    /// <summary>
    /// Shared by the launches of one test. xUnit makes a new instance of the class for each case,
    /// so each begins with empty storage.
    /// </summary>
    readonly MemoryStorage _files = new();

    [Fact]
    public void Runs_are_counted_apart_from_completed_levels()
    {
        using (Play())
        {
            Finish(won: false);
            Expect(level: 0, runs: 1);
            Finish(won: true);
            Expect(level: 1, runs: 2);
            // The key follows the count of runs and not the level: two runs give LVL2 while the
            // campaign stands at level 1.
            Assert.Equal("LVL2", Resolver.Need<IGlobalVariables>().GetCommonLevelKey(0));
            Assert.True(Resolver.Need<IInGameEntry>().EnterInGame("0"));
            // Entering with "0" succeeds but does not take the campaign back to that level, and
            // the further entry right after it is refused.
            Assert.Equal(1, Resolver.Need<IInGameEntry>().CurrentLevelNumber);
            Assert.False(Resolver.Need<IInGameEntry>().EnterInGame("1"));
        }
        using var later = Play();
        Expect(level: 1, runs: 2);
        Assert.True(Resolver.Need<SimpleLevelManager>().GetLevel(0).IsCompleted);

        void Finish(bool won)
        {
            // The damage is far above what a ring holds, so each hit breaks one and the loop ends
            // when all are gone.
            var run = LevelManager.Instance!;
            while (won && run.CurrentRingID < run.Rings.Length) run.HitFirstRing(1e9f, null);
            if (!won) run.PrematureExit();
            RunEnd.Pass(() => _game.Step());
            Home.Play(_game);
        }

        static void Expect(int level, int runs)
        {
            Assert.Equal(level, Resolver.Need<ILevelDataProvider>().CurrentLevelNumber);
            Assert.Equal(runs, Resolver.Need<IGlobalVariables>().GetCampaignRunsCount());
        }
    }

    /// <summary>
    /// Null closes the game in the middle of a run, 0.2 soon after the loss, before the revive
    /// window, and 2 while that window is open.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(0.2f)]
    [InlineData(2f)]
    public void Closing_the_game_during_a_run_keeps_what_was_earned(float? secondsAfterLoss)
    {
        using (Play())
        {
            var run = LevelManager.Instance!;
            for (var i = 0; i < 6; i++) run.HitFirstRing(1e9f, null);
            // Not saved on purpose: the coins can reach the next launch only if closing the game
            // stores them.
            Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Coins, 70, save: false);
            if (secondsAfterLoss is { } seconds)
            {
                Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL4", 5, save: false);         // revives are offered
                run.DestroyPlayer("crush");
                _game.Play(seconds);
                // The run is not finished in either case, as a revive is still possible.
                Assert.Equal((false, seconds > 1), (run.IsRunFinished, OpenPopups.Current.TopWindow is ReviveWindow));
            }
        }
        using var later = Play();
        Assert.InRange(Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Coins), 70, 200);
        Assert.Equal(6, Resolver.Need<SimpleLevelManager>().GetLevel(0).BestRingsBroken(LevelManager.Instance!.Rings.Length));
    }

    [Fact]
    public void A_chapter_is_won_only_once()
    {
        using var game = Play();
        var saver = LevelManager.Instance!.breakSever!;
        // 23 of 24 rings do not complete the level, 24 do, and 24 once more are no new completion.
        // The three saves go through one saver and have to run in this order.
        Assert.Equal([false, true, false], ((int[])[23, 24, 24]).Select(rings =>
        {
            saver.TrySaveMaxRingBreak(0, rings, totalRings: 24, wasGenerated: true);
            return saver.HasCompletedLevel;
        }));
    }

    /// <summary>
    /// Leaving after one second is not held against the player, but losing after one second is, and
    /// so is leaving after 25.
    /// </summary>
    [Theory]
    [InlineData(1, true, 0)]
    [InlineData(1, false, 1)]
    [InlineData(25, true, 1)]
    public void A_lost_run_counts_as_an_attempt_unless_the_player_left_at_once(float seconds, bool leaves, int attempts)
    {
        using var game = Play();
        game.Play(seconds);
        if (leaves) LevelManager.Instance!.PrematureExit();
        else LevelManager.Instance!.DestroyPlayer("crush");
        Assert.Equal(attempts, Resolver.Need<IPrefs>().GetInt("adaptive_level_attempt_losses", 0));
    }

    [Fact]
    public void A_level_stays_the_same_between_launches_and_is_made_anew_when_its_file_is_broken()
    {
        var file = GeneratedLevelStorage.FileName(1);
        Ring[] Rings()
        {
            // Each call is a launch of its own that is closed before the rings are compared.
            using var game = Play();
            return LevelManager.Instance!.Rings;
        }
        var hp = Rings().Select(ring => ring.BakedHP).ToArray();
        var stored = _files[file];
        Assert.Equal(hp, Rings().Select(ring => ring.BakedHP));
        // The level is made again from the same inputs, so the hit points and the text of the file
        // must come out as before, with the broken file overwritten.
        _files[file] = "no level";
        Assert.Equal(hp, Rings().Select(ring => ring.BakedHP));
        Assert.Equal(stored, _files[file]);
    }

    [Fact]
    public void A_block_that_cannot_be_read_costs_no_other_one()
    {
        using var game = TestGame.Start();
        game.Expect("GVDataGameable is damaged");
        var before = PlayerAlone.Load(game);
        before.SetUpgradeParameter("CoreUpPK0", 4);
        before.SetCurrentGameStoryPoint(1);
        // Cut off in the middle, so this one block cannot be parsed while the block with the
        // upgrades stays whole.
        Preferences.Set("GVDataGameable", "{ \"storyPoint\": ");
        // A new object has to read the preferences again; the one above still holds its values in
        // memory.
        var variables = new VornelGlobalVariables(new ObsidiaGlobalVariables(), Resolver.Need<BaseResourcesController>());
        Assert.Equal((4, 0), (variables.GetUpgradeParameter("CoreUpPK0"), variables.GetCurrentGameStoryPoint()));
        Assert.Contains("GVDataGameable", Assert.Single(game.Log, line => line.Level != LogLevel.Log).Text);
    }

    [Fact]
    public void Days_since_the_first_launch_go_by_the_calendar()
    {
        // One minute before midnight, so the two minutes added below cross into the next date and
        // count as a whole day.
        var clock = new QuietClock { Begin = new(2026, 12, 30, 23, 59, 0, TimeSpan.Zero) };
        using var game = TestGame.Start(new Devices { WallClock = clock });
        var info = new UserEngagement(new ObsidiaGlobalVariables());
        Assert.Equal(-1, info.Retention());
        info.Initialize();
        clock.Begin += TimeSpan.FromMinutes(2);
        Assert.Equal(1, info.Retention());
        // Initializing again must not move the day of the first launch, and the new object below
        // finds that day in the saved data.
        info.Initialize();
        Assert.Equal(1, new UserEngagement(new ObsidiaGlobalVariables()).Retention());
    }

    TestGame Play()
    {
        var game = TestGame.Start(new Devices { Storage = _files });
        new SpindriftApp().BeginAndLoad();
        // Set before the run is entered, as Finish and the tests step this game; the caller
        // disposes the one that is returned.
        _game = game;
        Home.Play(game);
        return game;
    }

    TestGame _game = null!;
}
