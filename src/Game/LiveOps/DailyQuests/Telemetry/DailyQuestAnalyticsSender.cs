/*
 * Forwards quest, calendar and pickup events to analytics as a name with parameters. The
 * constructor subscribes to DailyQuestTelemetry, and the type of each event selects the matching
 * Send overload. Most events go out at once, but progress waits in a list until a flush is
 * requested or the quest is completed. The typed overloads all end in the last Send, which builds
 * the parameter map.
 */
using Spindrift.Reports;

namespace Spindrift.LiveOps;

/// <summary>Sends what the quests report to analytics. Of a quest's progress, only the last value of a run is sent.</summary>
public sealed class DailyQuestAnalyticsSender
{
    /// <summary>The last progress of each quest, in the order in which they first changed.</summary>
    List<QuestProgressEvent>? pendingProgress;

    /// <summary>
    /// Every instance subscribes for itself, so two at a time would send each event twice.
    /// </summary>
    public DailyQuestAnalyticsSender()
    {
        DailyQuestTelemetry.OnQuestAssigned += Send;
        // Progress is the one event that is held back instead of sent.
        DailyQuestTelemetry.OnQuestProgress += Hold;
        DailyQuestTelemetry.OnQuestCompleted += Send;
        DailyQuestTelemetry.OnQuestClaimed += Send;
        DailyQuestTelemetry.OnQuestRerolled += Send;
        DailyQuestTelemetry.OnQuestDisabled += Send;
        DailyQuestTelemetry.OnDailyPointsThresholdClaimed += Send;
        DailyQuestTelemetry.OnDailyFullClear += Send;
        DailyQuestTelemetry.OnLoginDayClaimed += Send;
        DailyQuestTelemetry.OnLoginStreakBroken += Send;
        DailyQuestTelemetry.OnFreePickupClaimed += Send;
        DailyQuestTelemetry.OnNotificationScheduled += Send;
        DailyQuestTelemetry.OnNotificationOpened += Send;
        DailyQuestTelemetry.OnQuestProgressFlushRequested += FlushProgress;
    }

    /// <summary>
    /// The list is emptied but kept for the next run. ForEach throws if its list changes meanwhile,
    /// so sending must not raise new progress or a completion.
    /// </summary>
    public void FlushProgress()
    {
        pendingProgress?.ForEach(Send);
        pendingProgress?.Clear();
    }

    /// <summary>
    /// Replaces a quest's entry in place. Progress 1 of quest A, 1 of B and then 2 of A leaves A
    /// with 2, followed by B with 1.
    /// </summary>
    void Hold(QuestProgressEvent e)
    {
        var pending = pendingProgress ??= [];
        var at = 0;
        while (at < pending.Count && pending[at].questId != e.questId) at++;
        // The search ends at Count if the quest has no entry yet.
        if (at < pending.Count) pending[at] = e;
        else pending.Add(e);
    }

    /// <summary>
    /// Unlike the other typed overloads not static, since it needs the list. Completion makes the
    /// held progress redundant: if a quest goes from 9 to 10 of 10 and completes before a flush,
    /// just quest_completed is sent.
    /// </summary>
    void Send(QuestCompletedEvent e)
    {
        pendingProgress?.RemoveAll(pending => pending.questId == e.questId);
        Send("quest_completed", ("quest_id", e.questId), ("time_to_complete_sec", e.timeToCompleteSec));
    }

    /// <summary>
    /// The names and keys here are what analytics receives, so renaming one splits its data from
    /// earlier reports.
    /// </summary>
    static void Send(QuestAssignedEvent e) => Send("quest_assigned",
        ("quest_id", e.questId), ("difficulty", e.difficulty), ("layer", e.layer), ("day_id", e.dayId));

    static void Send(QuestProgressEvent e) => Send("quest_progress",
        ("quest_id", e.questId), ("current_value", e.currentValue), ("target_value", e.targetValue), ("event_type", e.eventType));

    /// <summary>
    /// The reward may be null and is then missing from the parameters.
    /// </summary>
    static void Send(QuestClaimedEvent e) => Send("quest_claimed",
        ("quest_id", e.questId), ("reward", e.reward), ("daily_points", e.dailyPoints));

    static void Send(QuestRerolledEvent e) => Send("quest_rerolled",
        ("quest_id_out", e.questIdOut), ("quest_id_in", e.questIdIn), ("source", e.source));

    static void Send(QuestDisabledEvent e) => Send("quest_disabled", ("quest_id", e.questId), ("reason", e.reason));

    static void Send(DailyPointsThresholdClaimedEvent e) => Send("daily_points_threshold_claimed",
        ("threshold", e.threshold), ("reward", e.reward), ("streak_multiplier", e.streakMultiplier));

    static void Send(DailyFullClearEvent e) => Send("daily_full_clear", ("day_id", e.dayId), ("time_total_sec", e.timeTotalSec));

    static void Send(LoginDayClaimedEvent e) => Send("login_day_claimed",
        ("cycle_day", e.cycleDay), ("reward", e.reward), ("streak_days", e.streakDays));

    static void Send(LoginStreakBrokenEvent e) => Send("login_streak_broken", ("streak_len_before", e.streakLenBefore));

    static void Send(FreePickupClaimedEvent e) => Send("free_pickup_claimed", ("doubled_by_ad", e.doubledByAd), ("amount", e.amount));

    static void Send(NotificationScheduledEvent e) => Send("notification_scheduled", ("type", e.type), ("source", e.source));

    static void Send(NotificationOpenedEvent e) => Send("notification_opened", ("type", e.type), ("source", e.source));

    /// <summary>Sends an event. Parameters without a value are left out.</summary>
    static void Send(string name, params (string Key, object? Value)[] parameters)
    {
        // Zero and false are values and stay in; only null is dropped. An event whose values are
        // all null still goes out, with an empty map.
        Dictionary<string, object> map = [];
        foreach (var (key, value) in parameters)
            if (value != null) map[key] = value;
        // Without a sender instance the event is lost, not kept for later.
        AnalyticSender.Instance?.SendEvent(name, map);
    }
}
