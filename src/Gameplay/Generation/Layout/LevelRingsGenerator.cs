using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Makes the rings of a level at random. The same tuning, parameters and seed give the same rings on every machine, so the order of random
/// draws must not change. Layout and colours have separate random generators.
/// </summary>
public static partial class LevelRingsGenerator
{
    /// <summary>At this scale and below, a ring shrinks twice as fast.</summary>
    const float RingShrinkAccelerationThreshold = 0.75f;

    /// <summary>The scale at which a ring has crushed the ball.</summary>
    internal const float PlayerDeathRingScale = 0.52f;

    public static LevelRingsModel GenerateModel(LevelGenerationBalanceConfig c, in LevelGenerationParams p) =>
        new() { rings = Generate(c, p) };

    public static List<RingModel> Generate(LevelGenerationBalanceConfig c, in LevelGenerationParams p)
    {
        var random = new SeededRandom(p.seed);
        var colors = new SeededRandom(p.visualSeed ?? p.seed ^ c.visualSeedOffset);
        var level = new LevelValues(c, p);
        var style = RingVisualsGenerator.RollStyle(c, colors, level.RingCount);
        var (openColor, solidColor) = RingVisualsGenerator.RollSingleColors(c, colors);

        var rings = new List<RingModel>(level.RingCount);
        for (var i = 0; i < level.RingCount; i++)
        {
            var ring = NextRing(c, p, level, i, random);
            ring.lineColor = !p.singleColorRings ? RingVisualsGenerator.BuildGradient(style, c, i, level.RingCount)
                : RingVisualsGenerator.FlatGradient(ring.gapSize > 0 ? openColor : solidColor);
            rings.Add(ring);
        }
        return rings;
    }

    /// <summary>Seconds until a ring crushes the ball; infinite when it does not shrink.</summary>
    public static float ComputeCrushTimeSeconds(LevelGenerationBalanceConfig c, float scale, float speed)
    {
        if (speed <= 0) return float.PositiveInfinity;
        if (!c.useDecreaseIfCurrentByDefault) return c.space / speed;       // all rings shrink: only the distance to the next one is left
        if (scale <= PlayerDeathRingScale) return 0;
        if (scale <= RingShrinkAccelerationThreshold) return (scale - PlayerDeathRingScale) / (2 * speed);
        return (scale - RingShrinkAccelerationThreshold) / speed + (RingShrinkAccelerationThreshold - PlayerDeathRingScale) / (2 * speed);
    }

    /// <summary>The hit points of a ring, relative to those of the first one.</summary>
    public static float RingHpMultiplier(int index, LevelGenerationBalanceConfig c) =>
        (float)OffsetGrowth(c.hpGrowthRatioPerRing, c.hpCurveOffsetFraction, index);

    /// <summary>Growth from ring to ring that starts flat. It is 1 at the first ring, whatever the offset.</summary>
    internal static double OffsetGrowth(double ratio, double offset, int index)
    {
        offset = Math.Clamp(offset, 0, 0.95);
        return (WholePower.Of(ratio, index) - offset) / (1 - offset);
    }

    /// <summary>Converts a place on a scale to a share of it, from 0 to 1.</summary>
    public static float Normalize(int index, int total) => total < 1 ? 0 : Math.Clamp((float)index / total, 0, 1);

    /// <summary>Draws a random number between two others.</summary>
    public static float Lerp(float min, float max, SeededRandom random) => min + (max - min) * (float)random.NextDouble();

    static RingModel NextRing(
        LevelGenerationBalanceConfig c, in LevelGenerationParams p, in LevelValues level, int index, SeededRandom random)
    {
        var isLast = index == level.RingCount - 1;
        var isSolid = (c.forcedSolidRingPeriod > 0 && (index + 1) % c.forcedSolidRingPeriod == 0) || (c.forceLastRingSolid && isLast)
            || random.NextDouble() < c.solidRingChance;
        var isBomb = !isSolid && random.NextDouble() < level.BombChance;

        var decreaseSpeed = level.DecreaseFactor * c.decreaseSpeedOverRingProgress.At((float)index / Math.Max(1, level.RingCount - 1));
        var solidHp = 1f;
        if (isSolid)
        {
            decreaseSpeed *= c.solidRingDecreaseSpeedMultiplier;
            if (!isLast || c.spikeLastRingHp) solidHp = c.solidRingHpMultiplier;
        }
        var scale = c.baseScale + c.scaleStepPerRing * index;
        var shrinks = isSolid || c.useDecreaseScaleByDefault;
        var crushTime = shrinks ? ComputeCrushTimeSeconds(c, scale, decreaseSpeed) : float.PositiveInfinity;

        var ring = c.NewRing();
        ring.hp = HitPoints(c, p, level, index, solidHp, crushTime);
        ring.rotateSpeed = RotateSpeed(c, level.RotateSpeed, random);
        ring.useDecreaseScale = shrinks;
        ring.decreaseSpeed = decreaseSpeed;
        ring.allowPlaceSpikes = random.NextDouble() < level.SpikesChance;
        ring.isBomb = isBomb;
        ring.boomTime = level.BoomTime;
        ring.gapSize = isSolid ? 0 : Lerp(c.gapSizeMin, c.gapSizeMax, random);
        ring.scale = scale;
        ring.rotation = new Vector3(0, 0, Lerp(c.rotationZMin, c.rotationZMax, random));
        ring.lineWidth = isSolid ? c.lineWidth * c.solidRingLineWidthMultiplier : c.lineWidth;
        return ring;
    }

    /// <summary>Draws the direction, then the speed. Positive values are clockwise.</summary>
    internal static float RotateSpeed(LevelGenerationBalanceConfig c, float speed, SeededRandom random)
    {
        var isClockwise = random.NextDouble() < c.clockwiseChance;
        speed += c.rotateSpeedJitter * (2 * (float)random.NextDouble() - 1);
        return isClockwise ? speed : -speed;
    }

    static double HitPoints(
        LevelGenerationBalanceConfig c, in LevelGenerationParams p, in LevelValues level, int index, float solidHp, float crushTime)
    {
        var income = IncomeCorrection(c, p, crushTime);
        var hp = level.HpMultiplier * (income * (solidHp * (level.FirstRingHp * RingHpMultiplier(index, c))));
        if (float.IsInfinity(crushTime)) return hp;
        // The hit points stay within what the player can break before the ring crushes the ball.
        var damage = level.Dps * WholePower.Of(Math.Max(1, c.assumedDpsGrowthPerRing), index);
        return Math.Min(hp, c.maxCrushTimeUsageFraction * (crushTime * (income * damage)));
    }

    /// <summary>
    /// The player's advantage over the reference player at this ring, from income. Advances both economies to the ring's end.
    /// </summary>
    static double IncomeCorrection(LevelGenerationBalanceConfig c, in LevelGenerationParams p, float crushTime)
    {
        if (p.economy is not { } player || p.referenceEconomy is not { } reference) return 1;
        var seconds = float.IsInfinity(crushTime) ? c.secondsToBreakFirstRingAtCurrentPower : crushTime;
        player.Advance(seconds);
        reference.Advance(seconds);
        player.RingBroken();
        reference.RingBroken();
        var ratio = (double)player.SmoothedDamageValue / reference.SmoothedDamageValue;
        return Math.Min(Math.Max(Math.Pow(ratio, c.incomeHpCorrectionExponent), c.minIncomeHpMultiplier), c.maxIncomeHpMultiplier);
    }

    /// <summary>Values that all rings of a level share.</summary>
    readonly struct LevelValues
    {
        public readonly int RingCount;
        public readonly double Dps, FirstRingHp, HpMultiplier;
        public readonly float SpikesChance, BombChance, RotateSpeed, BoomTime, DecreaseFactor;

        public LevelValues(LevelGenerationBalanceConfig c, in LevelGenerationParams p)
        {
            var progress = Normalize(p.levelIndex, p.totalLevels);
            RingCount = CountRings(c, progress);
            Dps = p.playerPowerDps > 0 ? p.playerPowerDps : c.fallbackPlayerPowerDps;
            FirstRingHp = Dps * c.secondsToBreakFirstRingAtCurrentPower * c.levelHpMultiplier.At(progress);
            HpMultiplier = p.hpMultiplier > 0 ? p.hpMultiplier : 1;
            SpikesChance = Math.Clamp(c.allowSpikesChanceOverProgress.At(progress), 0, 1);
            BombChance = Math.Clamp(c.bombRingChanceOverProgress.At(progress), 0, 1);
            RotateSpeed = c.rotateSpeedOverProgress.At(progress);
            BoomTime = Math.Max(0, c.boomTimeOverProgress.At(progress));
            DecreaseFactor = Math.Max(0.01f, c.decreaseSpeedOverLevelProgress.At(progress));
        }

        /// <summary>The number of rings: even where the limits allow it, with halves rounded to the even number.</summary>
        static int CountRings(LevelGenerationBalanceConfig c, float progress)
        {
            var count = Bounded(c, (int)MathF.Round(c.ringsPerLevel.At(progress)));
            return Bounded(c, 2 * (int)MathF.Round(count / 2f));
        }

        static int Bounded(LevelGenerationBalanceConfig c, int count) =>
            Math.Max(0, Math.Min(Math.Max(count, c.minRingsPerLevel), c.maxRingsPerLevel));
    }
}
