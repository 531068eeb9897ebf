/*
 * Adds points to each bot for the time since its last update, then lowers those that got too far
 * ahead of the player. ApplyDrift does both in that order, so the limits hold for the new points.
 */
namespace Spindrift.Leaderboards;

/// <summary>Lets bots earn points over time without leaving the player behind.</summary>
public static class BotDriftSystem
{
    public static void ApplyDrift(List<BotState> bots, float playerRp, LeaderboardConfig config, long utcNow)
    {
        ApplyDriftWithoutClamp(bots, config, utcNow);
        ClampBots(bots, playerRp, config);
    }

    public static void ApplyDriftWithoutClamp(List<BotState> bots, LeaderboardConfig config, long utcNow)
    {
        foreach (var bot in bots)
        {
            float elapsed = utcNow - bot.lastUpdateTs;
            // A skipped bot keeps its old timestamp, so short intervals add up until they are long
            // enough to count.
            if (elapsed < config.MinUpdateIntervalMinutes * 60) continue;
            bot.lastUpdateTs = bot.tieBreakerTs = utcNow;
            // At 30 points an hour, two hours give 60, unless the maximum per update is lower.
            // Time beyond that maximum is not made up later, as the timestamp has already moved
            // on.
            var gain = (long)Math.Min(elapsed / 3600 * bot.driftRate, config.MaxRpPerUpdate);
            bot.currentRp = LeaderboardSortSystem.ClampToRp(bot.currentRp + gain);
        }
    }

    /// <summary>Limits the bots' points, so that the leaders stay in sight and the next place within reach.</summary>
    public static void ClampBots(List<BotState> bots, float playerRp, LeaderboardConfig config)
    {
        // Finds the lowest bot above the player, before the leaders are capped. Bots level with
        // the player do not count.
        BotState? nextAbove = null;
        foreach (var bot in bots)
            if (bot.currentRp > playerRp && (nextAbove is null || bot.currentRp < nextAbove.currentRp)) nextAbove = bot;
        foreach (var bot in bots)
            if (bot.group == BotGroup.Leaders) Cap(bot, config.LeaderCeilingMult * playerRp);
        if (nextAbove != null) Cap(nextAbove, (1 + config.NeighborClampPercent) * playerRp);
    }

    /// <summary>
    /// Only ever lowers a bot's points.
    /// </summary>
    static void Cap(BotState bot, float most)
    {
        if (bot.currentRp > most) bot.currentRp = (int)most;
    }
}
