/*
 * Connects the code that reports quest, calendar and pickup activity with whoever listens. Each
 * Track method wraps its arguments in an event record and passes it to Tell, while the public
 * events register their handlers through Add and Remove, all three imported from TypedNews. The
 * request to flush progress carries no data, so it has no record type and runs through a delegate
 * in Shared instead.
 */
using static Spindrift.Reports.TypedNews;

namespace Spindrift.LiveOps;

/// <summary>Events of quests, calendar and pickup for any listener, independent of analytics.</summary>
public static class DailyQuestTelemetry
{
    /// <summary>
    /// Holds the flush listeners in an object obtained from Game, so this static class has no
    /// static field of its own for them.
    /// </summary>
    sealed class Shared
    {
        public Action? FlushRequested;
    }

    /// <summary>
    /// Add receives the handler and nothing that names the event, so the record type is all that
    /// tells events apart. Two events of the same type would share their listeners; a new event
    /// needs a new record.
    /// </summary>
    public static event Action<QuestAssignedEvent> OnQuestAssigned { add => Add(value); remove => Remove(value); }
    public static event Action<QuestProgressEvent> OnQuestProgress { add => Add(value); remove => Remove(value); }
    public static event Action<QuestCompletedEvent> OnQuestCompleted { add => Add(value); remove => Remove(value); }
    public static event Action<QuestClaimedEvent> OnQuestClaimed { add => Add(value); remove => Remove(value); }
    public static event Action<QuestRerolledEvent> OnQuestRerolled { add => Add(value); remove => Remove(value); }
    public static event Action<QuestDisabledEvent> OnQuestDisabled { add => Add(value); remove => Remove(value); }
    /// <summary>
    /// Registers by record type like its neighbours, just written over several lines.
    /// </summary>
    public static event Action<DailyPointsThresholdClaimedEvent> OnDailyPointsThresholdClaimed
    {
        add => Add(value);
        remove => Remove(value);
    }
    public static event Action<DailyFullClearEvent> OnDailyFullClear { add => Add(value); remove => Remove(value); }
    public static event Action<LoginDayClaimedEvent> OnLoginDayClaimed { add => Add(value); remove => Remove(value); }
    public static event Action<LoginStreakBrokenEvent> OnLoginStreakBroken { add => Add(value); remove => Remove(value); }
    public static event Action<FreePickupClaimedEvent> OnFreePickupClaimed { add => Add(value); remove => Remove(value); }
    public static event Action<NotificationScheduledEvent> OnNotificationScheduled { add => Add(value); remove => Remove(value); }
    public static event Action<NotificationOpenedEvent> OnNotificationOpened { add => Add(value); remove => Remove(value); }

    /// <summary>
    /// Adding, removing and flushing each ask Game for the shared object anew. They have to get the
    /// same one, or a handler could be neither called nor removed.
    /// </summary>
    public static event Action OnQuestProgressFlushRequested
    {
        add => Game.Shared<Shared>().FlushRequested += value;
        remove => Game.Shared<Shared>().FlushRequested -= value;
    }

    /// <summary>
    /// The type of the new record selects the listeners, so the record created here must match the
    /// one in the event's declaration.
    /// </summary>
    public static void TrackQuestAssigned(string questId, string difficulty, string layer, string dayId) =>
        Tell(new QuestAssignedEvent(questId, difficulty, layer, dayId));

    /// <summary>
    /// Can be called for each step of progress: the analytics sender keeps the latest values per
    /// quest and sends nothing until a flush.
    /// </summary>
    public static void TrackQuestProgress(string questId, int currentValue, int targetValue, string eventType) =>
        Tell(new QuestProgressEvent(questId, currentValue, targetValue, eventType));

    /// <summary>
    /// Report the last progress before this call. Progress that arrives afterwards is held again
    /// and would be sent with the next flush, after the completion.
    /// </summary>
    public static void TrackQuestCompleted(string questId, double timeToCompleteSec) =>
        Tell(new QuestCompletedEvent(questId, timeToCompleteSec));

    /// <summary>
    /// Pass null if the quest gave no reward; analytics then omits the parameter.
    /// </summary>
    public static void TrackQuestClaimed(string questId, string? reward, int dailyPoints) =>
        Tell(new QuestClaimedEvent(questId, reward, dailyPoints));

    public static void TrackQuestRerolled(string questIdOut, string questIdIn, string source) =>
        Tell(new QuestRerolledEvent(questIdOut, questIdIn, source));

    public static void TrackQuestDisabled(string questId, string reason) => Tell(new QuestDisabledEvent(questId, reason));

    /// <summary>
    /// Takes the threshold itself and the multiplier as separate values, and passes both on without
    /// calculating anything.
    /// </summary>
    public static void TrackDailyPointsThresholdClaimed(int threshold, string reward, float streakMultiplier) =>
        Tell(new DailyPointsThresholdClaimedEvent(threshold, reward, streakMultiplier));

    public static void TrackDailyFullClear(string dayId, double timeTotalSec) => Tell(new DailyFullClearEvent(dayId, timeTotalSec));

    public static void TrackLoginDayClaimed(int cycleDay, string reward, int streakDays) =>
        Tell(new LoginDayClaimedEvent(cycleDay, reward, streakDays));

    public static void TrackLoginStreakBroken(int streakLenBefore) => Tell(new LoginStreakBrokenEvent(streakLenBefore));

    /// <summary>
    /// Reports the amount as given. Nothing is doubled here, whatever doubledByAd says.
    /// </summary>
    public static void TrackFreePickupClaimed(bool doubledByAd, int amount) => Tell(new FreePickupClaimedEvent(doubledByAd, amount));

    public static void TrackNotificationScheduled(string type, string source) => Tell(new NotificationScheduledEvent(type, source));

    public static void TrackNotificationOpened(string type, string source) => Tell(new NotificationOpenedEvent(type, source));

    /// <summary>
    /// Ends the holding of progress: the analytics sender answers with FlushProgress and sends one
    /// event per waiting quest. Without this call, progress of unfinished quests stays in its list.
    /// The delegate is null while nobody listens and is handed to Events.Tell as it is.
    /// </summary>
    public static void FlushQuestProgress() => Events.Tell(Game.Shared<Shared>().FlushRequested);
}
