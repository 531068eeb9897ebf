namespace Spindrift.Modes;

/// <summary>Settings common to the daily modes with endless runs: attempts, limits, upgrades and rings.</summary>
public abstract class DailyRunConfig : DailyConfig
{
    protected DailyRunConfig(GameParametersCollection block, Func<InfinitePlaceReward[]> defaultRewards, int unlockRuns,
        int unlockLevel, int runCap, int dayCap) : base(block, defaultRewards)
    {
        UnlockRuns = Math.Max(0, block.GetInt("unlockRuns", unlockRuns));
        UnlockLevel = block.GetInt("unlockLevel", unlockLevel);
        GenerationVersion = block.GetInt("generationVersion", 1);
        FreeAttemptsPerDay = Math.Max(0, block.GetInt("freeAttemptsPerDay", 1));
        TicketsPerRun = Math.Max(1, block.GetInt("ticketsPerRun", 1));
        AdTickets = Math.Max(1, block.GetInt("adTickets", 1));
        CoinPayout = new InfiniteCoinPayoutConfig(block["coinPayout"], runCap, dayCap);
        var extra = block["extraUpgradeLevels"];
        ExtraDamageLevels = extra.GetInt("damage", 50);
        ExtraIncomeLevels = extra.GetInt("income", 50);
        ExtraValueGrowthScale = extra.GetFloat("valueGrowthScale", 0.5f);
        UpgradeCostGrowth = block.GetFloat("upgradeCostGrowth", 1.035f);
        Tail = new InfiniteTailConfig(block["tail"]);
        DuelTicketKeys = block.GetInt("duelTicketKeys", 5);
    }

    public int UnlockRuns { get; }

    /// <summary>Unlocks the mode for players who had it before it was unlocked by runs.</summary>
    public int UnlockLevel { get; }

    /// <summary>Part of the day's seed: raising it changes the rings of every day.</summary>
    public int GenerationVersion { get; }

    public int FreeAttemptsPerDay { get; }
    public int TicketsPerRun { get; }

    /// <summary>Tickets given for the one ad a day.</summary>
    public int AdTickets { get; }

    public int KeysPerRunLimit { get; protected init; }
    public int KeysPerDayLimit { get; protected init; }
    public InfiniteCoinPayoutConfig CoinPayout { get; }

    /// <summary>How many levels damage upgrades have beyond the end of their table. The next settings are for the same extension.</summary>
    public int ExtraDamageLevels { get; }
    public int ExtraIncomeLevels { get; }
    public float ExtraValueGrowthScale { get; }
    public float UpgradeCostGrowth { get; }

    public InfiniteTailConfig Tail { get; }
}
