/*
 * Checks the endless mode: its stream of rings, the clocks placed in it and the estimate of the
 * player's power behind the hit points. InfinitePowerSnapshot reads the player's state from the
 * running world, InfinitePowerCurve plays the purchases forward from it, and
 * InfiniteRingsGenerator draws rings against that curve. ClockRingPlacer then wraps the stream and
 * marks some of its rings. The streams are read with Take, while the curve and placer tests also
 * use small hand-made input.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class InfiniteRingsTests
{
    /// <summary>
    /// The key must match the one under which the upgrade table is registered below, or the curve
    /// finds no table.
    /// </summary>
    static readonly LevelGenerationBalanceConfig s_tuning = new() { damageUpgradeCurve = new() { upgradekey = "damage" } };

    static IEnumerable<RingModel> Stream(InfiniteGenerationParams p) =>
        InfiniteRingsGenerator.Generate(s_tuning, p, InfinitePowerCurve.Build(null, default, 10, 0.25f));

    [Fact]
    public void A_day_has_the_same_rings_for_everybody()
    {
        using var game = TestGame.Start();
        var stream = ClockRingPlacer.Apply(Stream(new() { seed = 20_261_224 }), new() { seed = 20_261_224 });
        StoredExample.Check("endless", stream.Take(45));
        // The same stream is read a second time on purpose: random state has to start afresh with
        // each enumeration, not with the call that made the stream.
        StoredExample.Check("endless", stream.Take(45));
    }

    [Fact]
    public void Hard_rings_never_follow_each_other()
    {
        using var game = TestGame.Start();
        for (var seed = 0; seed < 30; seed++)
        {
            // Without growth, only being solid changes the hit points, by a factor of 2.
            RingModel[] rings = [.. Stream(new() { seed = seed, solidChance = 0.5f, hpGrowthPerRing = 1 }).Take(60)];
            for (var i = 0; i < rings.Length; i++)
            {
                var (ring, isGate, isSolid) = (rings[i], i % 10 == 9, rings[i].gapSize == 0);
                Assert.Equal(isGate, ring.isGate);
                // Ring 0 may itself be solid. An open ring then has half its hit points, and 0.5 x
                // 2 brings the ratio back to 1.
                Assert.Equal(isSolid ? 2 : 1, ring.hp / rings[0].hp * (rings[0].gapSize == 0 ? 2 : 1), 5);
                Assert.Equal(isSolid ? 0.27 : 0.15, ring.lineWidth, 4);
                if (isGate) Assert.True(isSolid);
                // The ring before a gate must be open and no bomb, because the gate itself is
                // solid.
                if (i % 10 == 8) Assert.False(isSolid || ring.isBomb);
                if (i > 0) Assert.False((isSolid && rings[i - 1].gapSize == 0) || (ring.isBomb && rings[i - 1].isBomb));
            }
        }
    }

    /// <summary>
    /// Growth is 1.25 a ring: 5.775 x 1.25^2 = 9.0234375, while ring 9 would have about 43 and is
    /// cut to 20. A limit of 0 means none, and overflow ends at the largest double instead of
    /// infinity.
    /// </summary>
    [Theory]
    [InlineData(0, 1e300, 5.775)]           // 1.75 x 3.3
    [InlineData(2, 1e300, 9.0234375)]
    [InlineData(9, 20, 20)]
    [InlineData(100_000, 0, double.MaxValue)]
    [InlineData(100_000, 1e300, 1e300)]
    public void Hit_points_grow_up_to_a_limit(int index, double limit, double hp)
    {
        using var game = TestGame.Start();
        var curve = InfinitePowerCurve.Build(null, default, 10, 0.25f);
        Assert.Equal(hp, InfiniteRingsGenerator.RingHp(new() { maxHp = limit }, curve, index), hp * 1e-6);
    }

    /// <summary>
    /// The least is 1, also for NaN, and a limit of 0 does not cut anything.
    /// </summary>
    [Theory]
    [InlineData(0.2, 0, 1)]
    [InlineData(double.NaN, 5, 1)]
    [InlineData(7, 5, 5)]
    public void Odd_hit_points_are_put_right(double hp, double limit, double right) =>
        Assert.Equal(right, InfiniteRingsGenerator.Clamp(hp, limit));

    [Fact]
    public void One_clock_comes_early_and_the_others_well_apart()
    {
        using var game = TestGame.Start();
        for (var seed = 0; seed < 100; seed++)
        {
            RingModel[] rings = [.. ClockRingPlacer.Apply(Stream(new() { seed = seed }), new() { seed = seed, chance = 0.5f }).Take(80)];
            int[] clocks = [.. Enumerable.Range(1, rings.Length).Where(position => rings[position - 1].isClock)];
            // Places 9 and 10 are the ring before a gate and the gate, so in effect the first
            // clock stands at 8, 11 or 12.
            Assert.InRange(clocks[0], 8, 12);
            Assert.True(clocks.Length > 3);
            Assert.All(clocks.Zip(clocks.Skip(1)), pair => Assert.True(pair.Second - pair.First >= 6));
            Assert.All(clocks, k => Assert.False(k % 10 is 0 or 9 || rings[k - 1].gapSize == 0 || rings[k - 1].isBomb));
        }
    }

    [Theory]
    [InlineData(12, 13)]    // the next best place
    [InlineData(16, 17)]    // or chance, from there on
    public void Where_no_early_clock_will_do_a_later_one_comes(int bombs, int first)
    {
        var source = Enumerable.Range(1, 30).Select(i => new RingModel { isBomb = i <= bombs });
        // With 30 rings a gate period of 100 keeps gates out, so only the bombs block a place.
        var p = new ClockRingPlacer.Params { chance = 1, gatePeriod = 100, color = new Gradient(Color.Black, Color.Black) };
        var rings = ClockRingPlacer.Apply(source, p).ToList();
        Assert.Equal(first, rings.FindIndex(r => r.isClock) + 1);
        Assert.Equal(30, rings.Count);
        Assert.Equal(Color.Black, rings[first - 1].lineColor.At(0));
    }

    [Fact]
    public void The_power_curve_buys_what_cash_allows()
    {
        using var game = TestGame.Start();
        var world = new RunWorld { Upgrades = { ["CoreUpPK0"] = 1 } };
        var tables = new UpgradeTables { Known = { ["damage"] = ([1, 2, 4, 8], [40, 13, 1000, 1000]) } };
        world.Services.Register<IGlobalConfigsSettings>(tables);
        world.SetFloat("abi_pow_critchance", 50);

        // Capture is given no world, so the world, its tables and its values must be set up first.
        var player = InfinitePowerSnapshot.Capture(s_tuning);
        var curve = InfinitePowerCurve.Build(s_tuning, player, horizon: 10, step: 0.25f);

        Assert.Equal(new InfinitePowerSnapshot { coreDamageLevel = 1, startCash = 50, critChance = 50, critFactor = 2 }, player);
        // Values are looked up by the core level plus the levels bought, costs by the levels
        // bought alone. The first purchase costs 40 and leads to value 4; the second costs 13 and
        // is reached at 1.5 seconds with 13.0625.
        Assert.Equal(4 * 2 * 1.75f, curve.DpsAt(0));        // 50 in cash: the first level at once
        Assert.Equal(4 * 2 * 1.75f, curve.DpsAt(1.4f));     // 10.4375 left, 0.4375 more each step
        Assert.Equal(8 * 2 * 1.75f, curve.DpsAt(1.6f));
        Assert.Equal(8 * 2 * 1.75f, curve.DpsAt(1e9f));     // the table's end
    }

    [Fact]
    public void A_power_curve_without_its_table_buys_nothing()
    {
        using var game = TestGame.Start();
        new RunWorld().Services.Register<IGlobalConfigsSettings>(new UpgradeTables());
        // A table that cannot be read gives a curve of zero and one message, not an exception.
        Assert.Equal(0, InfinitePowerCurve.Build(s_tuning, default, 10, 0.25f).DpsAt(5));
        Assert.StartsWith("InfinitePowerCurve: cannot read upgrade damage: ", Assert.Single(game.Log).Text);
    }
}
