/*
 * Builds a dungeon stage by adjusting a copy of the campaign tuning and running the campaign
 * generator on it. Generate fixes the ring count, sets the shrinking, applies the stage type and
 * only then makes the rings, since the generator reads its settings from that copy. Afterwards it
 * replaces the hit points, and for a boss it appends optional shields and the guardian.
 * DungeonMapStageGenerator shares the helpers for ring count and level index and the hit point
 * limit.
 */
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Makes the rings of a dungeon stage: a campaign level whose tuning is changed by the stage's type, with the dungeon's own hit points. The
/// boss stage ends with the guardian.
/// </summary>
public static class DungeonStageGenerator
{
    /// <summary>
    /// The length of the made-up campaign in which a stage is placed: progress 0.3 becomes level
    /// 300 of 1000.
    /// </summary>
    internal const int VirtualLevelHorizon = 1000;
    /// <summary>
    /// Lies below the largest double, about 1.8e308, so a capped value stays finite when ordinary
    /// factors are applied to it later.
    /// </summary>
    internal const double MostHp = 1e300;

    public static LevelRingsModel GenerateModel(
        LevelGenerationBalanceConfig tuning, in DungeonGenerationParams p, in DungeonStageSpec stage) =>
        new() { rings = Generate(tuning, p, stage) };

    public static List<RingModel> Generate(LevelGenerationBalanceConfig tuning, in DungeonGenerationParams p, in DungeonStageSpec stage)
    {
        // The changes below go to a copy, so one stage's type does not leak into the next stage
        // through the caller's tuning.
        var c = tuning.Copy();
        var count = Math.Max(1, stage.isBoss ? p.bossPreludeRings : p.ringsPerStage);
        FixRingCount(c, count);
        if (stage.isBoss) c.forceLastRingSolid = false;
        // Replaces the campaign's curve with a flat one, so the stage's place on the scale no
        // longer affects shrinking through this setting.
        c.decreaseSpeedOverLevelProgress = Curve.Constant(ShrinkMultiplier(p));
        ApplyLevelType(c, stage.type, stage.dangerous);

        // With the default parameters, stage 2 lies at 0.3 + 2 * 0.05 = 0.4, which is level 400.
        // LevelIndex clamps later stages to the end of the scale.
        var level = LevelIndex(p.progress + p.progressPerStage * stage.stageIndex);
        var rings = LevelRingsGenerator.Generate(c, new(level, VirtualLevelHorizon, stage.seed, p.baseDps));
        for (var i = 0; i < rings.Count; i++)
        {
            // A gap of 0 or less marks a closed ring. A closed ring worth 100 in a dangerous
            // Fortress stage gets 100 * 1.5 * 1.3 = 195 with the default parameters.
            rings[i].hp = RingHp(p, stage.stageIndex, i) * (rings[i].gapSize <= 0 ? c.solidRingHpMultiplier : 1)
                * (stage.dangerous ? p.dangerousHpMultiplier : 1);
        }
        // Must follow the loop above, which would otherwise overwrite the guardian's own hit
        // points.
        if (stage.isBoss) AppendGuardian(rings, c, p, stage, count);
        return rings;
    }

    /// <summary>The hit points of an open ring.</summary>
    public static double RingHp(in DungeonGenerationParams p, int stageIndex, int index)
    {
        var stages = p.stageHpMultipliers;
        // Stages past the end use the last factor: with the default list, stage 7 gets 250. A null
        // or empty list counts as a factor of 1.
        var stageHp = stages is { Length: > 0 } ? stages[Math.Clamp(stageIndex, 0, stages.Length - 1)] : 1;
        var dps = p.baseDps > 0 ? p.baseDps : PlayerPower.BeginnerDps;
        // With the default parameters and 10 damage per second, the first ring of stage 0 has 1 *
        // 10 * 3 = 30 hit points. Ring growth is applied in the next line, before the cap.
        var first = stageHp * ((double)dps * p.secondsPerRing * (p.hpMultiplier > 0 ? p.hpMultiplier : 1));
        return Math.Max(1, Math.Min(first * WholePower.Of(Math.Max(1, p.ringHpGrowth), index), MostHp));
    }

    /// <summary>
    /// A flat curve with equal lower and upper limits leaves the generator one possible count,
    /// whatever the level.
    /// </summary>
    internal static void FixRingCount(LevelGenerationBalanceConfig c, int count)
    {
        c.ringsPerLevel = Curve.Constant(count);
        c.minRingsPerLevel = c.maxRingsPerLevel = count;
    }

    /// <summary>Converts a share of the generation scale to a place on it.</summary>
    internal static int LevelIndex(double progress) => (int)Math.Round(Math.Clamp(progress, 0, 1) * VirtualLevelHorizon);

    static float ShrinkMultiplier(in DungeonGenerationParams p) => p.shrinkMultiplier > 0 ? p.shrinkMultiplier : 1;

    static void ApplyLevelType(LevelGenerationBalanceConfig c, DungeonLevelType type, bool dangerous)
    {
        // Set for every type, so the campaign's own spike chance never carries over into a stage
        // of another type.
        c.allowSpikesChanceOverProgress = Curve.Constant(type == DungeonLevelType.Spikes ? 1 : 0);
        switch (type)
        {
            case DungeonLevelType.Spinners:
                // Scaling keeps the campaign's rise in speed over progress; a constant would
                // flatten it.
                c.rotateSpeedOverProgress = Scale(c.rotateSpeedOverProgress, dangerous ? 2.4f : 1.8f);
                c.rotateSpeedJitter = 25;
                c.clockwiseChance = 0.5f;
                break;
            case DungeonLevelType.Crusher:
                c.decreaseSpeedOverRingProgress = Scale(c.decreaseSpeedOverRingProgress, dangerous ? 1.9f : 1.5f);
                break;
            case DungeonLevelType.Fortress:
                c.forcedSolidRingPeriod = dangerous ? 3 : 4;
                // Read again by the hit point loop in Generate, so it must be set before that loop
                // runs.
                c.solidRingHpMultiplier = 1.5f;
                c.solidRingChance = dangerous ? 0.5f : 0.35f;
                break;
            case DungeonLevelType.Minefield:
                // Closed rings can come from chance or from the fixed period, so both are switched
                // off.
                c.solidRingChance = 0;
                c.forcedSolidRingPeriod = 0;
                c.bombRingChanceOverProgress = Curve.Constant(dangerous ? 0.6f : 0.4f);
                // A factor below 1 shortens the countdown: 20 seconds become 16, or 12 on a
                // dangerous route.
                c.boomTimeOverProgress = Scale(c.boomTimeOverProgress, dangerous ? 0.6f : 0.8f);
                break;
            case DungeonLevelType.Spikes:
                if (dangerous) c.rotateSpeedOverProgress = Scale(c.rotateSpeedOverProgress, 1.3f);
                break;
            case DungeonLevelType.NarrowGaps:
                c.gapSizeMin = dangerous ? 18 : 22;
                c.gapSizeMax = dangerous ? 22 : 28;
                break;
        }
    }

    /// <summary>
    /// Returns a new curve and leaves the given one as it is. In and Out are scaled with the value,
    /// because unscaled slopes would change the curve's shape between its keys.
    /// </summary>
    static Curve Scale(Curve curve, float factor) =>
        new([.. curve.Keys.Select(key => new CurveKey(key.Time, key.Value * factor, key.In * factor, key.Out * factor))]);

    static void AppendGuardian(
        List<RingModel> rings, LevelGenerationBalanceConfig c, in DungeonGenerationParams p, in DungeonStageSpec stage, int preludeRings)
    {
        // The shields and the guardian use the hit points of the ring that would have come next.
        var hp = RingHp(p, stage.stageIndex, preludeRings);
        // Continues outward from the last ring, or starts at the base scale when there are no
        // rings.
        var scale = rings.Count > 0 ? rings[^1].scale + c.scaleStepPerRing : c.baseScale;
        if (stage.guardian == DungeonGuardianFeature.Shield)
        {
            // Shields shrink as fast as the end of the ring curve, including any Crusher scaling
            // already applied to it.
            var shrink = c.decreaseSpeedOverRingProgress.At(1) * ShrinkMultiplier(p);
            for (var i = 0; i < p.shieldRings; i++)
            {
                rings.Add(Ring(c, scale, hp * p.shieldHpMultiplier, shrink, c.lineWidth * c.solidRingLineWidthMultiplier, ShieldColor()));
                scale += c.scaleStepPerRing;
            }
        }
        // With the last ring at scale 5 and a step of 1, a guardian without shields stands at 7.
        // Two shields take 6 and 7, and the guardian then stands at 9.
        scale += c.scaleStepPerRing;        // the ring keeps its distance
        var guardianShrink = p.guardianDecreaseSpeed * ShrinkMultiplier(p);
        var guardian = Ring(c, scale, hp * p.guardianHpMultiplier, guardianShrink, c.lineWidth * 3, GuardianColor());
        // Replaces the speed of 40 that Ring gives to shields.
        guardian.rotateSpeed = 25;
        guardian.isGate = true;
        guardian.allowPlaceSpikes = stage.guardian == DungeonGuardianFeature.Spikes;
        guardian.isBomb = stage.guardian == DungeonGuardianFeature.Rage;
        // Set for every guardian, but only Rage marks the ring as a bomb.
        guardian.boomTime = p.guardianRageSeconds;
        rings.Add(guardian);
    }

    /// <summary>Makes a closed ring that shrinks.</summary>
    static RingModel Ring(
        LevelGenerationBalanceConfig c, float scale, double hp, float decreaseSpeed, float lineWidth, Gradient color)
    {
        // Fields that are not set below keep the values that NewRing gives them.
        var ring = c.NewRing();
        ring.hp = hp;
        ring.rotateSpeed = 40;
        ring.useDecreaseScale = true;
        ring.decreaseSpeed = decreaseSpeed;
        ring.boomTime = 0;
        // No gap is what makes the ring closed.
        ring.gapSize = 0;
        ring.scale = scale;
        ring.lineWidth = lineWidth;
        ring.lineColor = color;
        return ring;
    }

    static Gradient ShieldColor() => TwoColor(new(0.75f, 0.78f, 0.85f), new(0.4f, 0.45f, 0.55f));

    static Gradient GuardianColor() => TwoColor(new(0.95f, 0.15f, 0.12f), new(0.55f, 0.02f, 0.08f));

    /// <summary>
    /// The first and last keys have the same colour, so no edge shows where the ring's ends meet.
    /// </summary>
    static Gradient TwoColor(Color ends, Color middle)
    {
        var gradient = new Gradient();
        gradient.SetKeys([new(ends, 0), new(middle, 0.5f), new(ends, 1)], [new(1, 0), new(1, 1)]);
        return gradient;
    }
}
