/*
 * Keeps two push notifications in step with the daily quests: one for the new day at midnight and
 * one for quests left open. Initialize registers both and subscribes to the notification manager
 * and the quest manager. OnReschedule then sets or cancels the pair, while OnDayStateChanged
 * renews just the progress reminder. Both paths share scheduledRemaining, the count that the last
 * progress reminder was worked out from.
 */
using Spindrift.Engagement;
using static Spindrift.Engagement.NotificationsCollection;

namespace Spindrift.LiveOps;

/// <summary>Reminds players who know the quests of the next day's, and in the evening of unfinished ones.</summary>
public sealed class DailyQuestsNotificationController(DailyQuestsManager dailyQuestsManager) : BaseNotificationController
{
    public const string NotificationTypeNewQuests = "daily_new", NotificationTypeProgress = "daily_progress",
        NotificationSource = "daily_quests";

    const int CatchUpHoursBeforeDayEnd = 4;
    const string ProgressKey = "dq_push_progress";

    IPushNotification newQuestsPush = null!, progressPush = null!;
    /// <summary>
    /// Starts at -1, which no real count equals, so the first comparison finds a difference.
    /// </summary>
    int scheduledRemaining = -1;

    bool IsWanted => dailyQuestsManager is { Config.DailyQuestsEnabled: true, UnlockedPopupEverShown: true };

    static long SecondsUntilMidnight => (long)NextReset.Midnight.SecondsLeft;

    protected override void Initialize()
    {
        newQuestsPush = Add(NotificationTypeNewQuests, "dq_push_new");
        progressPush = Add(NotificationTypeProgress, ProgressKey);
        Manager!.OnReschedule += OnReschedule;
        dailyQuestsManager.OnDayStateChanged += OnDayStateChanged;
        TrackOpenedFromNotification();
        // Schedules once right away, after both notifications exist, since OnReschedule uses their
        // ids.
        OnReschedule(RescheduleReason.Start);

        IPushNotification Add(string name, string key) =>
            Manager!.AddNotification(new SerializedPushNotification { Name = name, Title = key + "_title", Message = key });
    }

    protected override void Destroyed()
    {
        Manager?.OnReschedule -= OnReschedule;
        dailyQuestsManager.OnDayStateChanged -= OnDayStateChanged;
    }

    /// <summary>
    /// Quests that are finished but not claimed still count. Of five quests with two claimed and
    /// one disabled, 2 remain; without a day the result is 0.
    /// </summary>
    static int CountRemaining(DailyQuestDayState? day) =>
        day?.quests.Count(static quest => quest.state is not (DailyQuestState.Claimed or DailyQuestState.Disabled)) ?? 0;

    void OnReschedule(RescheduleReason reason)
    {
        if (!IsWanted)
        {
            Manager!.CancelNotification(newQuestsPush.Id);
            Manager.CancelNotification(progressPush.Id);
            return;
        }
        // Telemetry is sent for a pause alone, so reschedules for other reasons are not reported.
        var track = reason == RescheduleReason.Pause;
        Send(newQuestsPush, SecondsUntilMidnight, track);
        RescheduleProgressNotification(track);
    }

    void OnDayStateChanged()
    {
        // Quest progress that leaves the count unchanged needs no new reminder, as the message
        // shows just that number.
        if (Manager!.NotificationOn && IsWanted && CountRemaining(dailyQuestsManager.GetCurrentDayState()) != scheduledRemaining)
            RescheduleProgressNotification(track: false);
    }

    /// <summary>
    /// Schedules the reminder of unfinished quests. If it cannot be sent, the old one is withdrawn, since its number would be wrong.
    /// </summary>
    void RescheduleProgressNotification(bool track)
    {
        var day = dailyQuestsManager.GetCurrentDayState();
        scheduledRemaining = CountRemaining(day);
        // Ten hours before midnight this is 36000 - 14400 = 21600 seconds, so the reminder comes
        // at 20:00. After that hour the delay is no longer positive and none is due.
        var delay = SecondsUntilMidnight - CatchUpHoursBeforeDayEnd * TimeUtils.HOUR_SECONDS;
        // A positive count proves that day is not null. A day with points is due while some are
        // unclaimed, such as 60 of 100; a day without points depends on the count alone.
        var isDue = delay > 0 && scheduledRemaining > 0 && (day!.totalDailyPoints < 1 || day.claimedDailyPoints < day.totalDailyPoints);
        if (isDue) progressPush.Message = Loc.Format(ProgressKey, scheduledRemaining);
        if (!isDue || !Send(progressPush, delay, track)) Manager!.CancelNotification(progressPush.Id);
    }

    bool Send(IPushNotification push, long delay, bool track)
    {
        // Must be set before sending, because SendNotification is given just the id.
        push.Delay = delay;
        var isSent = Manager!.SendNotification(push.Id);
        if (isSent && track) DailyQuestTelemetry.TrackNotificationScheduled(push.Name, NotificationSource);
        return isSent;
    }

    void TrackOpenedFromNotification()
    {
        var name = Resolver.Find<ApplicationNotifierService>()?.PushInfo.IntentData;
        if (name is not (NotificationTypeNewQuests or NotificationTypeProgress)) return;
        // Combined with |= so that a flag already set is kept. It precedes LookAgain, so that the
        // lobby's new look can find it.
        dailyQuestsManager.PendingOpenFromNotification |= name == NotificationTypeProgress;
        S.DI<LobbyIdleScenario>()?.LookAgain();
        DailyQuestTelemetry.TrackNotificationOpened(name, NotificationSource);
    }
}
