/*
 * Reads the bots' block of the duel parameters into get-only numbers: how many bots there are, how
 * they divide into three groups, and how each group plays. Each missing value gets a default, and
 * counts, chances and ratings are limited to valid ranges while they are read. DuelBotGenerator
 * then draws its duels from these numbers.
 */
namespace Spindrift.Modes;

/// <summary>How the bots of the duel's tables play. Champions and active bots change each week.</summary>
public sealed class DuelBotsConfig
{
    public DuelBotsConfig(GameParametersCollection block)
    {
        Count = Math.Max(0, block.GetInt("count", 199));
        // Each count is limited by what the earlier ones leave, so this order matters and the
        // groups cannot overlap. With count 12, championsCount 5 and activeCount 15, the active
        // bots are cut to 7 and no regular ones remain.
        ChampionsCount = Math.Clamp(block.GetInt("championsCount", 5), 0, Count);
        ActiveCount = Math.Clamp(block.GetInt("activeCount", 15), 0, Count - ChampionsCount);
        Regular = new(block["regular"], skip: 0.5f, winRate: 0.4f, winRateSpread: 0.1f, rating: 1000, ratingSpread: 50,
            fights: [30, 24, 16, 11, 8, 5, 3, 2, 1]);
        Active = new(block["active"], skip: 0.15f, winRate: 0.46f, winRateSpread: 0.08f, rating: 1050, ratingSpread: 40,
            fights: [0, 4, 8, 12, 12, 8, 5, 2]);
        Champions = new(block["champions"], skip: 0.3f, winRate: 0.6f, winRateSpread: 0.1f, rating: 1150, ratingSpread: 40,
            fights: [0, 0, 0, 0, 0, 0, 2, 4, 6, 8, 9, 10, 10, 10, 9, 8, 7, 6, 5, 5]);
    }

    public int Count { get; }
    public int ChampionsCount { get; }
    public int ActiveCount { get; }
    public DuelBotGroupConfig Regular { get; }
    public DuelBotGroupConfig Active { get; }
    public DuelBotGroupConfig Champions { get; }
}

public sealed class DuelBotGroupConfig(GameParametersCollection block, float skip, float winRate, float winRateSpread, int rating,
    int ratingSpread, float[] fights)
{
    public float SkipDayChance { get; } = Math.Clamp(block.GetFloat("skipDayChance", skip), 0, 1);

    /// <summary>Weights for one, two, three and more duels a day.</summary>
    public IReadOnlyList<float> FightWeights { get; } = DailyConfig.ParseFloats(block["fightWeights"], fights);
    public float WinRate { get; } = Math.Clamp(block.GetFloat("winRate", winRate), 0, 1);
    /// <summary>
    /// Scales the random number added to WinRate for a bot's day; at 0 the whole group plays with
    /// the same chance.
    /// </summary>
    public float WinRateSpread { get; } = Math.Max(0, block.GetFloat("winRateSpread", winRateSpread));

    /// <summary>The bots' rating at the start of each day.</summary>
    public int Rating { get; } = Math.Max(1, block.GetInt("rating", rating));
    public int RatingSpread { get; } = Math.Max(0, block.GetInt("ratingSpread", ratingSpread));
}
