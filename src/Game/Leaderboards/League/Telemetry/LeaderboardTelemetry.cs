/*
 * Lets game code report what happens in the league without knowing who listens. A Track method
 * packs its arguments into the matching record and passes it to Tell, while the events pass their
 * handlers to Add and Remove, all three from TypedNews. The two sides are joined by the record
 * type alone, so this class stores no handlers and no state. LeaderboardAnalyticsSender is one
 * such listener.
 */
using static Spindrift.Reports.TypedNews;

namespace Spindrift.Leaderboards;

/// <summary>Events of the league for any listener, independent of analytics.</summary>
public static class LeaderboardTelemetry
{
    /// <summary>
    /// Add and Remove infer the record type from the handler, which is why the same accessor body
    /// serves different events.
    /// </summary>
    public static event Action<LeaderboardOpenedEvent> OnLeaderboardOpened { add => Add(value); remove => Remove(value); }
    public static event Action<RpEarnedEvent> OnRpEarned { add => Add(value); remove => Remove(value); }
    public static event Action<RankChangedEvent> OnRankChanged { add => Add(value); remove => Remove(value); }
    public static event Action<OvertookBotEvent> OnOvertookBot { add => Add(value); remove => Remove(value); }
    public static event Action<OvertakenByBotEvent> OnOvertakenByBot { add => Add(value); remove => Remove(value); }
    public static event Action<ScoreBoosterUsedEvent> OnScoreBoosterUsed { add => Add(value); remove => Remove(value); }
    public static event Action<WeekRewardAvailableEvent> OnWeekRewardAvailable { add => Add(value); remove => Remove(value); }
    public static event Action<WeekRewardClaimedEvent> OnWeekRewardClaimed { add => Add(value); remove => Remove(value); }
    /// <summary>
    /// An event with its own accessors has no backing delegate to invoke, so it can be raised only
    /// through Tell.
    /// </summary>
    public static event Action<LeaderboardCycleStartedEvent> OnLeaderboardCycleStarted
    {
        add => Add(value);
        remove => Remove(value);
    }
    public static event Action<LeaderboardCycleFinishedEvent> OnLeaderboardCycleFinished
    {
        add => Add(value);
        remove => Remove(value);
    }

    /// <summary>
    /// Tell infers its type from the record, so the record created here decides which event's
    /// handlers are meant.
    /// </summary>
    public static void TrackLeaderboardOpened(string cycleId, int currentRank, float playerRp, string source) =>
        Tell(new LeaderboardOpenedEvent(cycleId, currentRank, playerRp, source));

    /// <summary>
    /// Takes the points both before and after boosting; nothing here derives one from the other or
    /// checks them against the flag.
    /// </summary>
    public static void TrackRpEarned(string cycleId, string runId, float baseRp, float finalRp, bool boosted) =>
        Tell(new RpEarnedEvent(cycleId, runId, baseRp, finalRp, boosted));

    /// <summary>
    /// Equal ranks are not filtered out, so the caller decides whether there was a change.
    /// </summary>
    public static void TrackRankChanged(string cycleId, int fromRank, int toRank) =>
        Tell(new RankChangedEvent(cycleId, fromRank, toRank));

    public static void TrackOvertookBot(string cycleId, string botId, float playerRp, float botRp) =>
        Tell(new OvertookBotEvent(cycleId, botId, playerRp, botRp));

    public static void TrackOvertakenByBot(string cycleId, string botId, float playerRp, float botRp) =>
        Tell(new OvertakenByBotEvent(cycleId, botId, playerRp, botRp));

    public static void TrackScoreBoosterUsed(string source, float durationMinutes, float multiplier) =>
        Tell(new ScoreBoosterUsedEvent(source, durationMinutes, multiplier));

    public static void TrackWeekRewardAvailable(string cycleId, int finalRank, string rewardId) =>
        Tell(new WeekRewardAvailableEvent(cycleId, finalRank, rewardId));

    /// <summary>
    /// The only record here that is a class, so its listeners share one instance instead of
    /// receiving copies.
    /// </summary>
    public static void TrackWeekRewardClaimed(string cycleId, int finalRank, string rewardId) =>
        Tell(new WeekRewardClaimedEvent(cycleId, finalRank, rewardId));

    public static void TrackCycleStarted(string cycleId, float seedRp) =>
        Tell(new LeaderboardCycleStartedEvent(cycleId, seedRp));

    public static void TrackCycleFinished(string cycleId, int finalRank, float finalRp) =>
        Tell(new LeaderboardCycleFinishedEvent(cycleId, finalRank, finalRp));
}
