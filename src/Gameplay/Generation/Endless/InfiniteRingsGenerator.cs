using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Makes the rings of an endless run. All players of a day's run get the same ones, so the order of random draws must not change.
/// </summary>
public static class InfiniteRingsGenerator
{
    /// <summary>An endless sequence of rings, made one by one as they are read. Each enumeration begins at the first ring.</summary>
    public static IEnumerable<RingModel> Generate(LevelGenerationBalanceConfig c, InfiniteGenerationParams p, InfinitePowerCurve curve)
    {
        var random = new SeededRandom(p.seed);
        int bandLength = Math.Max(1, p.paletteBandLength), gatePeriod = Math.Max(2, p.gatePeriod), horizon = Math.Max(1, p.depthHorizon);
        var style = default(RingVisualsGenerator.Style);
        bool wasClosed = false, wasBomb = false;
        for (var i = 0; ; i++)
        {
            // Both are drawn for every ring, even if unused.
            double solidDraw = random.NextDouble(), bombDraw = random.NextDouble();
            var isGate = (i + 1) % gatePeriod == 0;
            var isBeforeGate = (i + 2) % gatePeriod == 0;
            var depth = LevelRingsGenerator.Normalize(i, horizon);
            var isSolid = isGate ? !p.gateHasGap : !isBeforeGate && !wasClosed && solidDraw < p.solidChance;
            var isBomb = !isSolid && !isGate && !isBeforeGate && !wasBomb
                && bombDraw < Math.Clamp(c.bombRingChanceOverProgress.At(depth), 0, 1);
            if (i % bandLength == 0) style = RingVisualsGenerator.RollStyle(c, BandRandom(c, p.seed, i / bandLength), bandLength);

            yield return BuildRing(c, p, curve, random, i, isGate, isSolid, isBomb, depth, style, bandLength);
            wasClosed = isSolid || isGate;
            wasBomb = isBomb;
        }
    }

    /// <summary>The hit points of an open ring.</summary>
    public static double RingHp(in InfiniteGenerationParams p, InfinitePowerCurve curve, int index)
    {
        var first = (double)curve.DpsAt(0) * p.secondsPerRing * p.firstRingHpMultiplier;
        return Clamp(first * WholePower.Of(Math.Max(1, p.hpGrowthPerRing), index), p.maxHp);
    }

    /// <summary>Limits hit points to at least 1 and at most the ceiling, if there is one.</summary>
    public static double Clamp(double hp, double ceiling) => hp >= 1 ? Math.Min(hp, ceiling > 0 ? ceiling : double.MaxValue) : 1;

    /// <summary>
    /// The random generator for a band of colours. Each band has its own, so that it looks the same wherever reading begins.
    /// </summary>
    public static SeededRandom BandRandom(LevelGenerationBalanceConfig c, int seed, int band) =>
        new(seed ^ c.visualSeedOffset ^ unchecked(band * 7919));

    static RingModel BuildRing(
        LevelGenerationBalanceConfig c, in InfiniteGenerationParams p, InfinitePowerCurve curve, SeededRandom random,
        int index, bool isGate, bool isSolid, bool isBomb, float depth, in RingVisualsGenerator.Style style, int bandLength)
    {
        var hp = RingHp(p, curve, index);
        if (isGate) hp *= p.gateHpMultiplier;
        else if (isSolid) hp *= p.solidHpMultiplier > 0 ? p.solidHpMultiplier : c.solidRingHpMultiplier;
        var ring = c.NewRing();
        ring.hp = Clamp(hp, p.maxHp);
        ring.rotateSpeed = LevelRingsGenerator.RotateSpeed(c, c.rotateSpeedOverProgress.At(depth), random);
        ring.useDecreaseScale = isSolid || c.useDecreaseScaleByDefault;
        ring.decreaseSpeed = c.decreaseSpeedOverRingProgress.At(depth) * (isSolid ? c.solidRingDecreaseSpeedMultiplier : 1);
        ring.allowPlaceSpikes = SkipRoll(random);
        ring.isBomb = isBomb;
        ring.boomTime = Math.Max(0, c.boomTimeOverProgress.At(depth));
        ring.gapSize = isSolid ? 0 : LevelRingsGenerator.Lerp(c.gapSizeMin, c.gapSizeMax, random);
        ring.isGate = isGate;
        ring.scale = c.baseScale + c.scaleStepPerRing * index;
        ring.rotation = new Vector3(0, 0, LevelRingsGenerator.Lerp(c.rotationZMin, c.rotationZMax, random));
        ring.lineWidth = isGate || isSolid ? c.lineWidth * c.solidRingLineWidthMultiplier : c.lineWidth;
        ring.lineColor = RingVisualsGenerator.BuildGradient(style, c, index % bandLength, bandLength);
        return ring;
    }

    /// <summary>Makes the draw for spikes as in a campaign level, but never allows them.</summary>
    static bool SkipRoll(SeededRandom random)
    {
        random.NextDouble();
        return false;
    }
}
