namespace Spindrift.Modes;

/// <summary>All settings of Time Attack.</summary>
public sealed class TimeAttackConfig : DailyRunConfig
{
    public const string BlockKey = "time_attack_mode";

    public TimeAttackConfig(GameParametersCollection block)
        : base(block, DefaultPlaceRewards, unlockRuns: 30, unlockLevel: 10, runCap: 200, dayCap: 300)
    {
        KeysPerDayLimit = Math.Max(0, block.GetInt("keysPerDayLimit", 30));
        KeysPerRunLimit = Math.Max(0, block.GetInt("keysPerRunLimit", KeysPerDayLimit));
        var tail = block["tail"];
        GateKeys = Math.Max(0, tail.GetInt("gateKeys", 0));
        SecondsPerRing = Math.Max(0.1f, tail.GetFloat("secondsPerRing", 1.6f));
        SolidChance = Math.Clamp(tail.GetFloat("solidChance", 0), 0, 1);
        GateHasGap = tail.GetBool("gateHasGap", true);
        Timer = new TimeAttackTimerConfig(block["timer"]);
        var clocks = block["clocks"];
        ClockChance = Math.Clamp(clocks.GetFloat("chance", 0.06f), 0, 1);
        ClockMinGap = Math.Max(0, clocks.GetInt("minGap", 5));
        ClockFirstFrom = clocks.GetInt("firstFrom", 8);
        ClockFirstTo = clocks.GetInt("firstTo", 12);
        ClockFallbackFrom = clocks.GetInt("fallbackFrom", 13);
        ClockFallbackTo = clocks.GetInt("fallbackTo", 16);
        Bots = new TimeAttackBotsConfig(block["bots"]);
        MaxRunMs = TimeAttackTimerConfig.Ms(Math.Max(1, block.GetFloat("maxRunSeconds", 540)));
        MinSecondsPerRing = Math.Max(0, block.GetFloat("minSecondsPerRing", 0.5f));
    }

    /// <summary>
    /// Keys for a gate. This and the next settings replace those in <see cref="DailyRunConfig.Tail"/>, which has the defaults of Infinite.
    /// </summary>
    public int GateKeys { get; }
    public float SecondsPerRing { get; }
    public float SolidChance { get; }
    public bool GateHasGap { get; }

    public TimeAttackTimerConfig Timer { get; }

    /// <summary>Probability that a ring carries a clock, which gives extra time.</summary>
    public float ClockChance { get; }
    public int ClockMinGap { get; }
    public int ClockFirstFrom { get; }
    public int ClockFirstTo { get; }
    public int ClockFallbackFrom { get; }
    public int ClockFallbackTo { get; }

    public TimeAttackBotsConfig Bots { get; }

    /// <summary>
    /// Longest plausible run in milliseconds. Longer runs, or ones that pass rings too fast, do not count for the tables.
    /// </summary>
    public int MaxRunMs { get; }
    public float MinSecondsPerRing { get; }

    public static TimeAttackConfig FromParameters(GameParametersCollection? parameters) =>
        Read(parameters, BlockKey, static block => new TimeAttackConfig(block));

    public static InfinitePlaceReward[] DefaultPlaceRewards() =>
    [
        new(1, 1, "gold", ModeChest.Rare, keys: 20, dungeonTickets: 1, duelTickets: 1, gems: 6),
        new(2, 2, "silver", ModeChest.Rare, keys: 12, duelTickets: 1, gems: 4),
        new(3, 3, "bronze", ModeChest.Common, keys: 10, gems: 2),
        new(4, 5, keys: 10),
        new(6, 10, keys: 5),
    ];
}
