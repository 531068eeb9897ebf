/*
 * Holds the data that LeaderboardTelemetry passes to its listeners, one immutable record per kind
 * of occurrence. Only the record goes along when an event is told, so its type is what tells one
 * event from another.
 */
namespace Spindrift.Leaderboards;

public readonly record struct LeaderboardOpenedEvent(string cycleId, int currentRank, float playerRp, string source);

public readonly record struct RpEarnedEvent(string cycleId, string runId, float baseRp, float finalRp, bool boosted);

public readonly record struct RankChangedEvent(string cycleId, int fromRank, int toRank);

/// <summary>
/// Has the same fields as OvertakenByBotEvent; only the separate type keeps the two directions
/// apart.
/// </summary>
public readonly record struct OvertookBotEvent(string cycleId, string botId, float playerRp, float botRp);

public readonly record struct OvertakenByBotEvent(string cycleId, string botId, float playerRp, float botRp);

public readonly record struct ScoreBoosterUsedEvent(string source, float durationMinutes, float multiplier);

public readonly record struct WeekRewardAvailableEvent(string cycleId, int finalRank, string rewardId);

/// <summary>A class, because views follow it by name.</summary>
public sealed record WeekRewardClaimedEvent(string cycleId, int finalRank, string rewardId);

public readonly record struct LeaderboardCycleStartedEvent(string cycleId, float seedRp);

public readonly record struct LeaderboardCycleFinishedEvent(string cycleId, int finalRank, float finalRp);
