namespace Spindrift.Modes;

/// <summary>The league's settings within the duel's block.</summary>
public sealed class DuelTableConfig : DailyConfig
{
    public const string BlockKey = "duel";

    public DuelTableConfig(GameParametersCollection block) : base(block, DefaultPlaceRewards)
    {
        PlaceRewards = [.. PlaceRewards.Select(WithoutDuelTickets)];
        DungeonTicketKeys = Math.Max(0, DungeonTicketKeys);
        Bots = new DuelBotsConfig(block["bots"]);
        GpgsWeekId = block["leaderboard"].GetString("gpgsWeekId", "");
        GpgsRatingId = block["leaderboard"].GetString("gpgsRatingId", "");
    }

    public DuelBotsConfig Bots { get; }

    /// <summary>Id of the weekly online table; empty if there is none.</summary>
    public string GpgsWeekId { get; }
    public string GpgsRatingId { get; }

    public static DuelTableConfig FromParameters(GameParametersCollection? parameters) =>
        Read(parameters, BlockKey, static block => new DuelTableConfig(block));

    public static InfinitePlaceReward[] DefaultPlaceRewards() =>
    [
        new(1, 1, "gold", ModeChest.Rare, keys: 15, timeAttackTickets: 1, gems: 8),
        new(2, 2, "silver", ModeChest.Rare, keys: 10, gems: 4),
        new(3, 3, "bronze", ModeChest.Common, keys: 8, gems: 3),
        new(4, 5, keys: 8),
        new(6, 10, keys: 5),
    ];

    /// <summary>Removes duel tickets from a reward, so that duels never pay for more duels.</summary>
    static InfinitePlaceReward WithoutDuelTickets(InfinitePlaceReward reward) => new(reward.FromPlace, reward.ToPlace, reward.Chest,
        reward.ChestContent, reward.Keys, reward.DungeonTickets, duelTickets: 0, reward.TimeAttackTickets, reward.Gems);
}
