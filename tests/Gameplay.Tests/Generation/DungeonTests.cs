/*
 * Checks how a seed becomes a dungeon run and how a stage of it becomes a list of rings. A
 * DungeonRunPlan hands out stage descriptions, and DungeonStageGenerator turns one of them,
 * together with the tuning and the run's parameters, into ring models. Some tests take their stage
 * from a plan, others write it by hand to fix its type or guardian. Map stages take another way,
 * through DungeonMapStageGenerator and a spec that carries its own numbers.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class DungeonTests
{
    static readonly LevelGenerationBalanceConfig s_tuning = new();

    [Fact]
    public void No_stage_repeats_what_the_one_before_offered()
    {
        for (var seed = 0; seed < 200; seed++)
        {
            var plan = DungeonRunPlan.Create(seed, 6);
            Assert.Equal(6, plan.StageCount);
            var before = new HashSet<DungeonLevelType>();
            for (var i = 0; i < 6; i++)
            {
                var (standard, dangerous) = (plan.GetStage(i, false), plan.GetStage(i, true));
                // Asking for the dangerous variant has an effect only on stages 1 to 4; the first
                // stage and the boss come back with the flag off.
                Assert.Equal((i, i == 5, i is > 0 and < 5), (standard.stageIndex, standard.isBoss, dangerous.dangerous));
                Assert.DoesNotContain(standard.type, before);
                if (i is > 0 and < 5) Assert.NotEqual(standard.type, dangerous.type);
                // Stage 1 is left out here: its dangerous variant is not held to differ from stage
                // 0.
                if (i > 1) Assert.DoesNotContain(dangerous.type, before);
                before = [standard.type, dangerous.type];
                // A second plan from the same seed must give an equal stage, so a plan may depend
                // on nothing but its arguments.
                Assert.Equal(standard, DungeonRunPlan.Create(seed, 6).GetStage(i, false));
            }
        }
    }

    [Fact]
    public void The_shortest_run_is_a_stage_and_the_boss()
    {
        // A count of 0 is raised to 2, and index 9, past the end, still gives a boss stage.
        var plan = DungeonRunPlan.Create(1, 0);
        Assert.Equal(2, plan.StageCount);
        Assert.Equal([false, true, true], new[] { 0, 1, 9 }.Select(i => plan.GetStage(i, dangerous: true).isBoss));
    }

    [Fact]
    public void A_stage_looks_the_same_forever()
    {
        var plan = DungeonRunPlan.Create(12, 5);
        var p = new DungeonGenerationParams { baseDps = 20 };
        // Stage 2 of 5 lies in the middle, so the dangerous flag holds; stage 4 is the last and
        // brings the guardian.
        StoredExample.Check("dungeon", DungeonStageGenerator.Generate(s_tuning, p, plan.GetStage(2, dangerous: true)));
        StoredExample.Check("dungeon-boss", DungeonStageGenerator.Generate(s_tuning, p, plan.GetStage(4, dangerous: false)));
    }

    [Theory]
    [InlineData(DungeonLevelType.Spinners, false, 8)]
    [InlineData(DungeonLevelType.Crusher, true, 8)]
    [InlineData(DungeonLevelType.Fortress, false, 4)]
    [InlineData(DungeonLevelType.Fortress, true, 3)]
    [InlineData(DungeonLevelType.Minefield, true, 12)]
    [InlineData(DungeonLevelType.Spikes, true, 8)]
    [InlineData(DungeonLevelType.NarrowGaps, false, 8)]
    public void Each_type_is_hard_in_its_own_way(DungeonLevelType type, bool dangerous, int firstSolid)
    {
        // With no chance of solid rings, only those at fixed places are left, which makes
        // firstSolid exact.
        var plain = new LevelGenerationBalanceConfig { solidRingChance = 0 };
        // Stage 7 lies beyond the two multipliers, so the last one, 4, applies. Growth of 1 keeps
        // open rings equal: 4 x 1.75 x 3 = 21, or 27.3 when dangerous.
        var p = new DungeonGenerationParams { stageHpMultipliers = [1, 4], ringHpGrowth = 1 };
        var rings = DungeonStageGenerator.Generate(plain, p, new() { stageIndex = 7, type = type, dangerous = dangerous, seed = 3 });

        Assert.Equal(12, rings.Count);
        // firstSolid counts from one. For Fortress only the ring at that place is looked at, so an
        // earlier solid one would pass.
        if (type != DungeonLevelType.Fortress) Assert.Equal(firstSolid, rings.FindIndex(r => r.gapSize == 0) + 1);
        else Assert.Equal(0, rings[firstSolid - 1].gapSize);
        var open = rings.Where(r => r.gapSize > 0).ToList();
        Assert.All(open, r => Assert.Equal(4 * 1.75 * 3 * (dangerous ? 1.3 : 1), r.hp, 4));
        Assert.Equal(type == DungeonLevelType.Fortress ? 1.5 : 2, rings[firstSolid - 1].hp / open[0].hp, 5);

        Assert.All(rings, r => Assert.Equal(type == DungeonLevelType.Spikes, r.allowPlaceSpikes));
        Assert.Equal(type == DungeonLevelType.Spinners, rings.Max(r => Math.Abs(r.rotateSpeed)) > 115);
        Assert.Equal(type == DungeonLevelType.Crusher, rings[0].decreaseSpeed > 0.1f);
        Assert.Equal(type == DungeonLevelType.Minefield, rings.Count(r => r.isBomb) > 4);
        Assert.Equal(type == DungeonLevelType.NarrowGaps, open[0].gapSize < 29);
        // These defaults carry the rows above: the period of 8 gives most first solid places, and
        // 90 keeps ordinary rings below the limit of 115.
        Assert.Equal((0.08f, 8, 90f), (s_tuning.solidRingChance, plain.forcedSolidRingPeriod, plain.rotateSpeedOverProgress.At(1)));
    }

    [Theory]
    [InlineData(DungeonGuardianFeature.Rage, 4)]
    [InlineData(DungeonGuardianFeature.Spikes, 4)]
    [InlineData(DungeonGuardianFeature.Shield, 6)]
    public void A_guardian_closes_the_last_stage(DungeonGuardianFeature feature, int count)
    {
        // An empty multiplier list counts as 1. Three ordinary rings double the hit points to 8
        // times, and the shields do not add to that: the guardian has 1.75 x 3 x 8 x 10 = 420 with
        // or without them, a shield 84.
        var p = new DungeonGenerationParams { stageHpMultipliers = [], ringHpGrowth = 2 };
        var rings = DungeonStageGenerator.Generate(s_tuning, p, new() { isBoss = true, guardian = feature, seed = 5 });

        Assert.Equal(count, rings.Count);
        var guardian = rings[^1];
        Assert.Equal((true, 0f, 25f, true), (guardian.isGate, guardian.gapSize, guardian.rotateSpeed, guardian.useDecreaseScale));
        Assert.Equal((feature == DungeonGuardianFeature.Rage, 30f), (guardian.isBomb, guardian.boomTime));
        Assert.Equal(feature == DungeonGuardianFeature.Spikes, guardian.allowPlaceSpikes);
        Assert.Equal(1, guardian.scale - rings[^2].scale, 4);
        Assert.Equal(1.75 * 3 * 8 * 10, guardian.hp, 4);
        if (feature == DungeonGuardianFeature.Shield) Assert.All(rings[3..5], shield => Assert.Equal(1.75 * 3 * 8 * 2, shield.hp, 4));
    }

    [Theory]
    [InlineData(0, 60, 0.1)]
    [InlineData(1, 180, 0.15)]      // 60 x (2 - 0.5) / 0.5
    [InlineData(2, 420, 0.2)]
    [InlineData(5, 3780, 0.2)]
    public void A_map_sets_its_own_numbers(int index, double hp, double shrink)
    {
        // The first ring has 10 x 3 x 2 = 60 hit points, ring i has 60 x (2^i - 0.5) / 0.5, so
        // ring 5 has 60 x 63 = 3780. Shrinking climbs from 0.1 by 0.1 over two rings and then
        // stays at 0.2.
        var spec = new DungeonMapStageSpec
        {
            ringCount = 7, baseDps = 10, secondsPerFirstRing = 3, firstRingMultiplier = 2, growth = 2, hpCurveOffset = 0.5f,
            shrinkBase = 0.1f, shrinkStep = 0.1f, shrinkRampRings = 2, hazardProgress = 0.5f, seed = 1,
        };
        var rings = DungeonMapStageGenerator.GenerateModel(s_tuning, spec).rings;
        Assert.Equal(7, rings.Count);
        Assert.Equal(hp, rings[index].hp, 3);
        Assert.Equal(shrink, rings[index].decreaseSpeed, 5);
    }
}
