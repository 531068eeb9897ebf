using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Generates the rings of a day. Their layout is the same for everybody; their hit points depend on the player's power.</summary>
static class DailyRings
{
    /// <summary>Seconds between two points of the power curve.</summary>
    const float CurveStep = 0.25f;

    internal static LevelGenerationBalanceConfig Balance => LevelTuning.Current.generation;

    internal static InfinitePowerSnapshot PowerNow() => InfinitePowerSnapshot.Capture(Balance);

    internal static int SeedOf(DateTime date) => unchecked((date.Year * 10_000 + date.Month * 100 + date.Day) * 1_000_003);

    internal static InfiniteGenerationParams Parameters(InfiniteTailConfig tail, int seed) => new()
    {
        seed = seed, secondsPerRing = tail.SecondsPerRing, hpGrowthPerRing = tail.HpGrowthPerRing,
        firstRingHpMultiplier = tail.FirstRingHpMultiplier, gatePeriod = tail.GatePeriod, gateHpMultiplier = tail.GateHpMultiplier,
        solidChance = tail.SolidChance, solidHpMultiplier = tail.SolidHpMultiplier, depthHorizon = tail.DepthHorizon,
        paletteBandLength = tail.PaletteBandLength,
    };

    /// <summary>Generates rings on demand. The power curve is calculated at once.</summary>
    /// <param name="horizon">For how many seconds the player's purchases are predicted.</param>
    internal static IEnumerable<RingModel> Generate(InfiniteGenerationParams parameters, InfinitePowerSnapshot power, float horizon) =>
        InfiniteRingsGenerator.Generate(Balance, parameters, InfinitePowerCurve.Build(Balance, power, horizon, CurveStep));
}
