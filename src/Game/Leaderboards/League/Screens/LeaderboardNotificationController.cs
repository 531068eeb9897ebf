/*
 * Registers three league pushes once, then works them out again at the start and on each
 * OnReschedule of the manager. A pass reads the league's state and turns it into one delay or null
 * for each push. Schedule then sends the push or cancels it, so no push outlives the state that
 * called for it.
 */
using Spindrift.Engagement;
using static Spindrift.Engagement.NotificationsCollection;

namespace Spindrift.Leaderboards;

/// <summary>Schedules the league's reminders: the last day, a waiting prize, and a rival about to overtake.</summary>
public sealed class LeaderboardNotificationController(LeaderboardManager league) : BaseNotificationController
{
    public const int OvertakenId = 1401, CycleEndingId = 1402, RewardWaitingId = 1403;

    const long CycleEndingWindowSeconds = LeaderboardCycleManager.SecondsPerDay;
    const string CycleEndingKey = "lb_push_cycle_ending";

    IPushNotification _overtaken = null!, _cycleEnding = null!, _rewardWaiting = null!;

    protected override void Initialize()
    {
        _overtaken = Add(OvertakenId, "lb_push_overtaken");
        _cycleEnding = Add(CycleEndingId, CycleEndingKey);
        _rewardWaiting = Add(RewardWaitingId, "lb_push_reward_waiting");
        Manager!.OnReschedule += OnReschedule;
        OnReschedule(RescheduleReason.Start);

        IPushNotification Add(int id, string key) =>
            Manager!.AddNotification(new SerializedPushNotification { Id = id, Name = key, Title = "lb_title", Message = key });
    }

    protected override void Destroyed() => Manager?.OnReschedule -= OnReschedule;

    void OnReschedule(RescheduleReason reason)
    {
        var now = LeaderboardCycleManager.GetUtcNow();
        var counts = league.CanSendLeaderboardNotification(now);
        // If a push was already sent today, later passes may still renew the day's pushes, but
        // only a pass with counts set is recorded below. When isAllowed is false, all three are
        // withdrawn.
        var isAllowed = league.HasOpenedLeaderboardThisCycle && (counts || league.WasLeaderboardNotificationSentToday(now));
        var timeLeft = league.GetSecondsUntilCycleEnd();
        // The single | runs all three calls. With || the first push sent would leave the others
        // neither renewed nor cancelled.
        var isAnySent = Schedule(_cycleEnding, isAllowed ? UntilLastDay(timeLeft) : null)
            | Schedule(_rewardWaiting, isAllowed ? UntilPrize(timeLeft) : null)
            | Schedule(_overtaken, isAllowed ? UntilOvertaken(timeLeft) : null);
        if (counts && isAnySent) league.RecordLeaderboardNotificationSent(now);
    }

    /// <summary>Schedules a reminder, or withdraws it if there is no delay. One that the service refuses counts as sent too.</summary>
    bool Schedule(IPushNotification notification, long? delay)
    {
        if (delay is null)
        {
            Manager!.CancelNotification(notification.Id);
            return false;
        }
        // The place is written into the text now, so the push shows the rank held at scheduling
        // time.
        if (notification == _cycleEnding) notification.Message = Loc.Format(CycleEndingKey, league.GetPlayerRank());
        notification.Delay = delay.Value;
        Manager!.SendNotification(notification.Id);
        return true;
    }

    /// <summary>
    /// With 30 hours left the delay is 6 hours. From the last day on it is null, and so it is for a
    /// player with no point above SeedRp.
    /// </summary>
    long? UntilLastDay(long timeLeft) =>
        timeLeft > CycleEndingWindowSeconds && league.PlayerRp - league.SeedRp >= 1 ? timeLeft - CycleEndingWindowSeconds : null;

    long? UntilPrize(long timeLeft) => timeLeft >= 1 && league.PlayerRp >= 1 && league.GetCurrentReward() != null ? timeLeft : null;

    long? UntilOvertaken(long timeLeft)
    {
        if (league.GetNearestLowerBot() is not { } row || league.GetBotState(row.botId) is not { driftRate: > 0 } bot) return null;
        // The drift rate counts points per hour: a lead of 50 against a rate of 100 gives 1800
        // seconds. A level score gives 0, and so no push.
        var seconds = (league.PlayerRp - bot.currentRp) * 3600 / bot.driftRate;
        return seconds > 0 && seconds <= timeLeft ? (long)seconds : null;
    }
}
