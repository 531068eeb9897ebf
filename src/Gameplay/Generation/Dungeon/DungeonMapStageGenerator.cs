/*
 * Runs the campaign generator on a copy of the tuning with a fixed ring count, then overwrites
 * each ring's hit points and shrink speed with values computed from the spec and the ring's index.
 * Other ring properties stay as the campaign generator made them.
 */
namespace Spindrift.Gameplay;

/// <summary>Makes the rings of a stage on the dungeon map: a campaign level with the stage's own hit points and shrinking.</summary>
public static class DungeonMapStageGenerator
{
    public static LevelRingsModel GenerateModel(LevelGenerationBalanceConfig tuning, in DungeonMapStageSpec spec) =>
        new() { rings = Generate(tuning, spec) };

    public static List<RingModel> Generate(LevelGenerationBalanceConfig tuning, in DungeonMapStageSpec spec)
    {
        var c = tuning.Copy();
        DungeonStageGenerator.FixRingCount(c, Math.Max(1, spec.ringCount));
        var level = DungeonStageGenerator.LevelIndex(spec.hazardProgress);
        var rings = LevelRingsGenerator.Generate(c, new(level, DungeonStageGenerator.VirtualLevelHorizon, spec.seed, spec.baseDps));
        for (var i = 0; i < rings.Count; i++)
        {
            rings[i].hp = RingHp(spec, i);
            rings[i].decreaseSpeed = ShrinkSpeed(spec, i);
        }
        return rings;
    }

    public static double RingHp(in DungeonMapStageSpec spec, int index)
    {
        var hp = FirstRingHp(spec) * LevelRingsGenerator.OffsetGrowth(Math.Max(1, spec.growth), spec.hpCurveOffset, index);
        return Math.Max(1, Math.Min(hp, DungeonStageGenerator.MostHp));
    }

    /// <summary>
    /// The cast makes the whole product a double, so large factors do not overflow a float.
    /// Multiplier 2, 3 seconds and 10 damage per second give 60.
    /// </summary>
    public static double FirstRingHp(in DungeonMapStageSpec spec) =>
        (double)spec.firstRingMultiplier * spec.secondsPerFirstRing * (spec.baseDps > 0 ? spec.baseDps : PlayerPower.BeginnerDps);

    public static float ShrinkSpeed(in DungeonMapStageSpec spec, int index)
    {
        // With a ramp of 10 rings, ring 5 gets half the step and ring 10 onwards all of it.
        // Without a ramp, every ring gets the full step at once.
        var ramp = spec.shrinkRampRings > 0 ? Math.Min(1, index / spec.shrinkRampRings) : 1;
        return (spec.shrinkScale > 0 ? spec.shrinkScale : 1) * (spec.shrinkBase + spec.shrinkStep * ramp);
    }
}
