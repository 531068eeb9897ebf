/*
 * Checks how campaign levels are generated from a level number, a seed and the player's damage.
 * LevelRingsGenerator decides the number of rings, their hazards and their hit points, which it
 * holds within the time a ring needs to crush the ball. Most tests go through the small Generate
 * helper and switch off chance or limits in the tuning, so that one rule is left to measure. Two
 * economy projections, when given, shift the hit points by how the player compares with a
 * reference.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class LevelRingsGeneratorTests
{
    static readonly LevelGenerationBalanceConfig s_tuning = new();

    static List<RingModel> Generate(LevelGenerationBalanceConfig tuning, int level = 100, int seed = 7, float dps = 10, float hp = 1) =>
        LevelRingsGenerator.Generate(tuning, new(level, 1000, seed, dps, hpMultiplier: hp));

    [Fact]
    public void A_seed_gives_the_same_level_forever()
    {
        StoredExample.Check("campaign", Generate(s_tuning, level: 42, seed: 42));
        StoredExample.Check("one-colour", LevelRingsGenerator.Generate(s_tuning, new(1000, 1000, -3, singleColorRings: true)));
    }

    /// <summary>
    /// The count is 24 + level / 100, brought to an even number by rounding its half: 25 gives
    /// 12.5, so 12 and 24 rings, while 27 gives 13.5, so 14 and 28. Levels outside 0 to 1000 count
    /// as the nearest end.
    /// </summary>
    [Theory]
    [InlineData(-5, 24)]
    [InlineData(0, 24)]
    [InlineData(100, 24)]       // 25 rings: halves go to the even number
    [InlineData(300, 28)]
    [InlineData(500, 28)]
    [InlineData(700, 32)]
    [InlineData(900, 32)]
    [InlineData(1000, 34)]
    [InlineData(2000, 34)]
    public void Later_levels_have_more_rings(int level, int rings) => Assert.Equal(rings, Generate(s_tuning, level).Count);

    [Theory]
    [InlineData(0, 0.094, 42.55)]       // held down by the time until it crushes the ball
    [InlineData(1, 0.0981, 122.34)]
    [InlineData(2, 0.1022, 227.45)]     // by its place in the level
    [InlineData(3, 0.1063, 366.63)]
    public void Hit_points_follow_the_damage_of_the_player(int index, double shrink, double hp)
    {
        // The tuning is shared by the tests, so a copy is changed. A ring that came out solid by
        // chance would have other hit points than the rows expect.
        var open = s_tuning.Copy();
        open.solidRingChance = 0;

        var ring = Generate(open)[index];

        Assert.Equal(shrink, ring.decreaseSpeed, 4);
        Assert.Equal(hp, ring.hp, 2);
        Assert.Equal(14.1, ring.boomTime, 4);
        Assert.InRange(Math.Abs(ring.rotateSpeed), 39, 69);
    }

    /// <summary>
    /// When all rings shrink together only a distance of 0.5 counts: 0.5 / 0.1 = 5 seconds. No
    /// speed means no end, not a division error.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 5)]
    [InlineData(0f, float.PositiveInfinity)]
    public void Rings_that_all_shrink_leave_the_time_of_their_distance(float speed, float seconds) =>
        Assert.Equal(seconds, LevelRingsGenerator.ComputeCrushTimeSeconds(s_tuning, 2, speed));

    /// <summary>
    /// At a scale of 0.5 there is no time left, and the result is 0 rather than negative.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(0.62f, 0.5)]
    [InlineData(1.75f, 11.15)]
    public void A_ring_that_shrinks_alone_takes_until_it_reaches_the_ball(float scale, double seconds)
    {
        var tuning = new LevelGenerationBalanceConfig { useDecreaseIfCurrentByDefault = true };
        Assert.Equal(seconds, LevelRingsGenerator.ComputeCrushTimeSeconds(tuning, scale, 0.1f), 3);
    }

    [Fact]
    public void Solid_rings_stand_at_fixed_places_and_always_shrink()
    {
        // Shrinking is off by default and chance is gone, so what remains comes from the fixed
        // places. The huge fraction keeps the crush time from lowering hit points, and the bomb
        // curve asks for a bomb at each ring, which solid ones must refuse.
        var tuning = new LevelGenerationBalanceConfig
        {
            useDecreaseScaleByDefault = false, solidRingChance = 0, maxCrushTimeUsageFraction = 1e9f,
            bombRingChanceOverProgress = Curve.Constant(1),
        };

        var rings = Generate(tuning, level: 500);

        for (var i = 0; i < rings.Count; i++)
        {
            var (ring, solid, last) = (rings[i], i % 8 == 7 || i == rings.Count - 1, i == rings.Count - 1);
            Assert.Equal((solid, solid, !solid), (ring.gapSize == 0, ring.useDecreaseScale, ring.isBomb));
            Assert.Equal(solid ? 0.27 : 0.15, ring.lineWidth, 4);
            // 10 is the damage given to Generate. Solid rings have double hit points, except the
            // last one, which is solid but not doubled.
            Assert.Equal(solid && !last ? 2 : 1, ring.hp / (10 * 4 * 2 * LevelRingsGenerator.RingHpMultiplier(i, tuning)), 3);
        }
    }

    [Fact]
    public void Missing_damage_and_factor_have_their_defaults() =>
        Assert.Equal(Generate(s_tuning, dps: 1.75f).Select(r => r.hp), Generate(s_tuning, dps: 0, hp: 0).Select(r => r.hp));

    [Fact]
    public void Colours_change_nothing_else()
    {
        var painted = new LevelGenerationBalanceConfig { visualSeedOffset = 1, weightFlat = 50, colorValue = 0.5f };

        var (plain, other) = (Generate(s_tuning), Generate(painted));

        Assert.NotEqual(plain[0].lineColor.At(0), other[0].lineColor.At(0));
        // Colours must draw from a random sequence of their own. If they shared the one for the
        // layout, another style would shift the rolls for gaps and speeds.
        Assert.Equal(plain.Select(Layout), other.Select(Layout));

        static object Layout(RingModel r) => (r.hp, r.gapSize, r.rotateSpeed, r.rotation, r.isBomb, r.allowPlaceSpikes);
    }

    [Fact]
    public void A_player_who_earns_more_meets_harder_rings()
    {
        // Each call makes a new projection, because advancing one spends its cash and changes its
        // levels.
        InLevelEconomyProjection Economy(int income)
        {
            float[] values = [.. Enumerable.Range(0, 60).Select(i => 1f + i)], costs = [.. values.Select(v => 5 * v)];
            return new(values, costs, values, costs, 0, income, startCash: 50, cashPerRing: 0, hitsPerSecond: 2.5f);
        }
        List<RingModel> Level(int income) =>
            LevelRingsGenerator.Generate(s_tuning, new(100, 1000, 7, 10, Economy(income), Economy(8)));

        var (same, rich, plain) = (Level(8), Level(40), Generate(s_tuning));

        // Equal projections cancel out and give exactly the hit points of a level without any;
        // only the difference between the two counts.
        Assert.Equal(plain.Select(r => r.hp), same.Select(r => r.hp));
        Assert.True(rich[10].hp > 1.2 * plain[10].hp);
    }
}
