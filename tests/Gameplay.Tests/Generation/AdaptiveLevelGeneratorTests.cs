/*
 * Checks how the generator fits ring hit points and counts to the player's damage and past
 * results, and what it stores. Player makes a world with a chosen damage per second; Launch makes
 * a new generator over the same _files, as a restart of the game would, so whatever survives a
 * second Launch came from the files or from the world's preferences. RecordOutcome feeds results
 * in, and the next Generate shows their effect.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class AdaptiveLevelGeneratorTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so changes to _tuning and _files
    /// don't reach other tests.
    /// </summary>
    readonly LevelGenerationBalanceConfig _tuning = new()
    {
        damageUpgradeCurve = new() { upgradekey = "damage" }, incomeUpgradeCurve = new() { upgradekey = "income" },
    };

    readonly MemoryFiles _files = new();

    /// <summary>A player whose workshop gives so much damage per second, or none that can be told.</summary>
    RunWorld Player(float dps)
    {
        var world = new RunWorld();
        var tables = new UpgradeTables();
        // The generator multiplies damage by 1.75 to get damage per second, so dividing here makes
        // the baseline come out as dps.
        tables.Known["damage"] = ([dps / 1.75f, 1e6f], [1e6f, 1e6f]);
        tables.Known["income"] = ([1, 2], [1e6f, 1e6f]);
        // Takes the place of the world's own upgrade values, which it registered for itself.
        world.Services.Register<IGlobalConfigsSettings>(tables);
        return world;
    }

    AdaptiveLevelGenerator Launch(RunWorld world) => new(new GeneratedLevelStorage(_files), world);

    /// <summary>
    /// A level made for 100 is kept at 50 and made anew at 49, so the limit is half of the damage
    /// it was made for.
    /// </summary>
    [Theory]
    [InlineData(100, 50, true, true)]
    [InlineData(100, 49, true, false)]
    [InlineData(100, 100, false, false)]    // made without the correction for income, needed now
    public void A_stored_level_stays_until_it_is_out_of_reach(float storedFor, float dps, bool byIncome, bool stays)
    {
        using var game = TestGame.Start();
        _tuning.scaleHpByWorkshopIncome = byIncome;
        var first = Launch(Player(storedFor)).Generate(_tuning, 12);
        _tuning.scaleHpByWorkshopIncome = true;

        var launch = Launch(Player(dps));
        var next = launch.Generate(_tuning, 12);

        // Staying means equal hit points and an empty log; a level made anew fails at least one of
        // the two.
        Assert.Equal(stays, first.rings[0].hp == next.rings[0].hp && game.Log.Count == 0);
        Assert.Equal(first.rings.Select(r => r.gapSize), next.rings.Select(r => r.gapSize));    // a new roll keeps the layout
        // A second call on the same generator returns the very same object.
        Assert.Same(next, launch.Generate(_tuning, 12));
    }

    /// <summary>
    /// The offset is written straight into the preferences. At -0.5, level 100 gets 24 rings, as
    /// many as level 1 has in the last test.
    /// </summary>
    [Theory]
    [InlineData(500, 2f, 34)]
    [InlineData(100, -0.5f, 24)]
    [InlineData(500, 0f, 28)]
    [InlineData(500, 0.8f, 32)]     // like level 700
    public void Results_move_levels_along_the_scale(int level, float offset, int rings)
    {
        using var game = TestGame.Start();
        var world = Player(10);
        world.SetFloat("adaptive_level_difficulty_offset", offset);
        Assert.Equal(rings, Launch(world).Generate(_tuning, level).rings.Count);
    }

    /// <summary>
    /// A win adds 0.05. A loss takes off 0.05 times the share of rings left: 18 of 24 is 0.75,
    /// hence -0.0375. With no rings in total nothing changes.
    /// </summary>
    [Theory]
    [InlineData(0, 24, true, 0.05f)]
    [InlineData(6, 24, false, -0.0375f)]
    [InlineData(6, 0, true, 0f)]
    public void An_attempt_changes_the_difficulty(int broken, int total, bool completed, float offset)
    {
        using var game = TestGame.Start();
        var world = Player(10);
        Launch(world).RecordOutcome(_tuning, 3, broken, total, completed);
        Assert.Equal(offset, world.GetFloat("adaptive_level_difficulty_offset", 0), 5);
    }

    /// <summary>
    /// The scale is a logarithm: a win at the first try gives e^0.2286, about 1.26 times the hit
    /// points, and one after 8 losses about 0.77 times. 20 losses give no less than 8, so the
    /// change is bounded.
    /// </summary>
    [Theory]
    [InlineData(0, 0.197 + 0.0316)]
    [InlineData(8, -0.2237 - 0.0358)]
    [InlineData(20, -0.2237 - 0.0358)]
    public void Hit_points_follow_the_attempts_that_a_level_took(int losses, double logScale)
    {
        using var game = TestGame.Start();
        var world = Player(10);
        var levels = Launch(world);
        for (var i = 0; i < losses; i++) levels.RecordOutcome(_tuning, 9, 24, 24, completed: false);
        levels.RecordOutcome(_tuning, 9, 24, 24, completed: true);

        Assert.Equal(logScale, world.GetFloat("adaptive_level_hp_scale", 0), 0.001);
        // The fallback of 5 differs from the expected 0, so this proves that the count's level was
        // written back as 0 and is not just missing.
        Assert.Equal(0, world.GetInt("adaptive_level_attempt_level", 5));

        // The outcomes above also moved the difficulty, and the crush time can limit hit points.
        // Both are taken out, so that the two levels differ by the scale alone.
        world.SetFloat("adaptive_level_difficulty_offset", 0);
        _tuning.maxCrushTimeUsageFraction = 1e9f;
        var scaled = levels.Generate(_tuning, 10).rings[0].hp;
        // A target of 0 switches the scale off; the empty storage keeps the level made just before
        // from being read back.
        _tuning.targetAttemptsPerLevel = 0;
        var plain = new AdaptiveLevelGenerator(new(new MemoryFiles()), world).Generate(_tuning, 10).rings[0].hp;
        Assert.Equal(Math.Exp(logScale), scaled / plain, 2);
    }

    [Fact]
    public void A_level_that_is_lost_again_and_again_gets_thinner()
    {
        using var game = TestGame.Start();
        var world = Player(10);
        var levels = Launch(world);
        var ring = levels.Generate(_tuning, 12).rings[3];
        var hp = ring.hp;

        levels.RecordOutcome(_tuning, 11, 0, 24, completed: false);         // another level: does not count
        // Four losses change nothing, and each one after that takes a fifth: 0.8, then 0.8 × 0.8 =
        // 0.64. The ring is the one from Generate, so the level in hand is thinned in place.
        foreach (var share in new[] { 1, 1, 1, 1, 0.8, 0.64 })
        {
            levels.RecordOutcome(_tuning, 12, 0, 24, completed: false);
            Assert.Equal(share, ring.hp / hp, 4);
        }
        Assert.Equal(ring.hp, Launch(world).Generate(_tuning, 12).rings[3].hp);
        Launch(world).RecordOutcome(_tuning, 12, 0, 24, completed: false);  // known from its file alone
        // The seventh loss was recorded by a generator that had not generated the level, and still
        // thins it: 0.64 × 0.8 = 0.512.
        Assert.Equal(0.512, Launch(world).Generate(_tuning, 12).rings[3].hp / hp, 4);
        Assert.Equal(7, world.GetInt("adaptive_level_attempt_losses", 0));
    }

    [Fact]
    public void A_level_for_one_time_leaves_nothing_behind()
    {
        using var game = TestGame.Start();
        // Takes its seed from the caller and a level number below zero, and must not write to the
        // storage.
        var level = Launch(Player(10)).GenerateAdHoc(_tuning, -4, seed: 1);
        Assert.Equal(24, level.rings.Count);
        Assert.Equal(2, level.rings.Select(r => r.lineColor.At(0)).Distinct().Count());
        Assert.Empty(_files.Files);
    }

    [Fact]
    public void Without_tables_levels_go_by_the_live_ball()
    {
        using var game = TestGame.Start();
        var world = new RunWorld();
        // Empty tables throw on every read, so the generator has to log that, go on, and use the
        // ball's damage: 4 × 1.75 = 7.
        world.Services.Register<IGlobalConfigsSettings>(new UpgradeTables());
        GameManager.s_damage = 4;
        var levels = Launch(world);

        Assert.Equal(4 * 1.75f, levels.ResolvePlayerBaselineDps(_tuning));
        Assert.Equal(24, levels.Generate(_tuning, 1).rings.Count);
        Assert.Contains(game.Log, l => l.Text.StartsWith("AdaptiveLevelGenerator: could not set up the Workshop Income correction, "));
    }
}
