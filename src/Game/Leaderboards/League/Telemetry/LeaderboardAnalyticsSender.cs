/*
 * Forwards league events to analytics under snake_case names. While the component is enabled, each
 * event of LeaderboardTelemetry is bound to the Send overload whose parameter has that event's
 * type. That overload lists the event's fields as key and value pairs and passes them to the last
 * Send, which hands them to AnalyticSender. The component keeps no state, so an event told while
 * it is disabled is not caught up on later.
 */
using Spindrift.Reports;

namespace Spindrift.Leaderboards;

/// <summary>Sends what the league reports to analytics, while it is enabled.</summary>
public sealed class LeaderboardAnalyticsSender : Component
{
    /// <summary>
    /// The compiler picks the Send overload from the delegate type of each event, so a new event
    /// needs its own overload as well as a line here.
    /// </summary>
    protected override void Enable()
    {
        LeaderboardTelemetry.OnLeaderboardOpened += Send;
        LeaderboardTelemetry.OnRpEarned += Send;
        LeaderboardTelemetry.OnRankChanged += Send;
        LeaderboardTelemetry.OnOvertookBot += Send;
        LeaderboardTelemetry.OnOvertakenByBot += Send;
        LeaderboardTelemetry.OnScoreBoosterUsed += Send;
        LeaderboardTelemetry.OnWeekRewardAvailable += Send;
        LeaderboardTelemetry.OnWeekRewardClaimed += Send;
        LeaderboardTelemetry.OnLeaderboardCycleStarted += Send;
        LeaderboardTelemetry.OnLeaderboardCycleFinished += Send;
    }

    /// <summary>
    /// Mirrors Enable line by line; an event added there but not here would still be sent after the
    /// component is disabled.
    /// </summary>
    protected override void Disable()
    {
        LeaderboardTelemetry.OnLeaderboardOpened -= Send;
        LeaderboardTelemetry.OnRpEarned -= Send;
        LeaderboardTelemetry.OnRankChanged -= Send;
        LeaderboardTelemetry.OnOvertookBot -= Send;
        LeaderboardTelemetry.OnOvertakenByBot -= Send;
        LeaderboardTelemetry.OnScoreBoosterUsed -= Send;
        LeaderboardTelemetry.OnWeekRewardAvailable -= Send;
        LeaderboardTelemetry.OnWeekRewardClaimed -= Send;
        LeaderboardTelemetry.OnLeaderboardCycleStarted -= Send;
        LeaderboardTelemetry.OnLeaderboardCycleFinished -= Send;
    }

    /// <summary>
    /// The keys are the names analytics receives and are independent of the C# field names, so
    /// renaming a field leaves the reports unchanged.
    /// </summary>
    static void Send(LeaderboardOpenedEvent e) => Send("leaderboard_opened",
        ("cycle_id", e.cycleId), ("current_rank", e.currentRank), ("player_rp", e.playerRp), ("source", e.source));

    static void Send(RpEarnedEvent e) => Send("rp_earned",
        ("cycle_id", e.cycleId), ("run_id", e.runId), ("base_rp", e.baseRp), ("final_rp", e.finalRp), ("boosted", e.boosted));

    static void Send(RankChangedEvent e) => Send("rank_changed",
        ("cycle_id", e.cycleId), ("from_rank", e.fromRank), ("to_rank", e.toRank));

    static void Send(OvertookBotEvent e) => Send("overtook_bot",
        ("cycle_id", e.cycleId), ("bot_id", e.botId), ("player_rp", e.playerRp), ("bot_rp", e.botRp));

    static void Send(OvertakenByBotEvent e) => Send("overtaken_by_bot",
        ("cycle_id", e.cycleId), ("bot_id", e.botId), ("player_rp", e.playerRp), ("bot_rp", e.botRp));

    /// <summary>
    /// This event has no cycle_id, and its "duration" is in minutes.
    /// </summary>
    static void Send(ScoreBoosterUsedEvent e) => Send("score_booster_used",
        ("source", e.source), ("duration", e.durationMinutes), ("multiplier", e.multiplier));

    static void Send(WeekRewardAvailableEvent e) => Send("week_reward_available",
        ("cycle_id", e.cycleId), ("final_rank", e.finalRank), ("reward_id", e.rewardId));

    static void Send(WeekRewardClaimedEvent e) => Send("week_reward_claimed",
        ("cycle_id", e.cycleId), ("final_rank", e.finalRank), ("reward_id", e.rewardId));

    static void Send(LeaderboardCycleStartedEvent e) => Send("leaderboard_cycle_started",
        ("cycle_id", e.cycleId), ("seed_rp", e.seedRp));

    static void Send(LeaderboardCycleFinishedEvent e) => Send("leaderboard_cycle_finished",
        ("cycle_id", e.cycleId), ("final_rank", e.finalRank), ("final_rp", e.finalRp));

    /// <summary>
    /// Without an AnalyticSender instance the event is dropped and the dictionary is not built.
    /// Keys must differ within one call, since ToDictionary throws on a duplicate.
    /// </summary>
    static void Send(string name, params (string Key, object Value)[] parameters) =>
        AnalyticSender.Instance?.SendEvent(name, parameters.ToDictionary());
}
