namespace Spindrift.Modes;

/// <summary>All settings of the Infinite mode.</summary>
public sealed class InfiniteConfig : DailyRunConfig
{
    public const string BlockKey = "infinite_mode";

    public InfiniteConfig(GameParametersCollection block)
        : base(block, DefaultPlaceRewards, unlockRuns: 14, unlockLevel: 7, runCap: 300, dayCap: 600)
    {
        KeysPerRunLimit = block.GetInt("keysPerRunLimit", 50);
        KeysPerDayLimit = block.GetInt("keysPerDayLimit", 60);
        SmoothUpgradeMilestones = block.GetBool("smoothUpgradeMilestones", false);
        Bots = new InfiniteBotsConfig(block["bots"]);
    }

    public bool SmoothUpgradeMilestones { get; }
    public InfiniteBotsConfig Bots { get; }

    public static InfiniteConfig FromParameters(GameParametersCollection? parameters) =>
        Read(parameters, BlockKey, static block => new InfiniteConfig(block));

    public static InfinitePlaceReward[] DefaultPlaceRewards() =>
    [
        new(1, 1, "gold", ModeChest.Epic, keys: 20, dungeonTickets: 1, duelTickets: 2, gems: 10),
        new(2, 2, "silver", ModeChest.Rare, keys: 15, dungeonTickets: 1, duelTickets: 1, gems: 6),
        new(3, 3, "bronze", ModeChest.Rare, keys: 12, duelTickets: 1, gems: 4),
        new(4, 5, keys: 12),
        new(6, 10, keys: 6),
    ];
}
