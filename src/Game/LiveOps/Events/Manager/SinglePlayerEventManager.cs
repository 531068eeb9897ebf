using Spindrift.Engagement;

namespace Spindrift.LiveOps;

/// <summary>
/// Has all events, and remembers which of them run and until when. A pass stops those that are over and lets the extensions start
/// others: when the lobby opens, and after each end. Once it has begun it is a service.
/// </summary>
public sealed class SinglePlayerEventManager : Component
{
    public const string SAVED_END_DATES = "SinglePlayerEventsSavedEndDates";

    public List<SinglePlayerManagerExtension> extensions = [];

    readonly List<BaseSinglePlayerEvent> events = [];

    PersistentPrefsManager prefsManager = null!;

    /// <summary>The end of each event that was started and not yet switched off, by its name.</summary>
    JSONClass activeEvents = [];

    public SinglePlayerEventsCalendar Calendar { get; private set; } = null!;

    /// <summary>The first pass is over.</summary>
    public bool TriedActivateEvents { get; private set; }

    public IReadOnlyList<BaseSinglePlayerEvent> All => events;

    /// <summary>Once, when the game has loaded. It starts no event.</summary>
    public void Init()
    {
        (prefsManager, Calendar) = (Resolver.Need<PersistentPrefsManager>(), new SinglePlayerEventsCalendar());
        foreach (var extension in extensions) extension.Init(this, Calendar, TryActivateEvent);
        foreach (var each in events)
        {
            each.ReadyToDeactivate += TryDeactivateEvent;
            each.Init();
        }
        Resolver.Need<AbstractGEManager>().getUserDataManager().NewsApplied += TakeNews;
        Services.Add(this);
    }

    public BaseSinglePlayerEvent? GetEventByName(string eventName) => events.Find(each => each.Name == eventName);

    public void AddEvent(BaseSinglePlayerEvent added)
    {
        if (!events.Contains(added)) events.Add(added);
    }

    public void RemoveEvent(BaseSinglePlayerEvent removed) => events.Remove(removed);

    public IEnumerator TryActivateEvents()
    {
        yield return null;
        if (!TriedActivateEvents) PlanNotifications();

        ReadActiveEvents();
        foreach (var name in activeEvents.getKeys.Reverse().ToArray())
        {
            if (GetEventByName(name) is not { } started || !activeEvents.ContainsKey(name)) continue;
            var end = activeEvents[name].AsDateTime;
            if (end < DateTimeProvider.Now || started.IsOnTimeoutAlreadyCalled || IsForcedOff(started)) Deactivate(started);
            else TryActivateEvent(started, end);
            if (started.IsFinished && activeEvents.ContainsKey(name)) Deactivate(started);
        }

        foreach (var extension in extensions) extension.TryActivateEvents();
        foreach (var each in events) TryShowProgress(each);
        TriedActivateEvents = true;
    }

    public void TryActivateEvent(BaseSinglePlayerEvent candidate, DateTime endDateTime)
    {
        if (candidate.IsActive || IsForcedOff(candidate) || !candidate.IsReadyToActivate) return;

        // A run that has its end keeps it: a later window must not take over one that is still being wound up.
        if (activeEvents.ContainsKey(candidate.Name) && activeEvents[candidate.Name].AsDateTime != endDateTime) return;
        Activate(candidate, endDateTime);
    }

    public void TryDeactivateEvent(BaseSinglePlayerEvent? ended)
    {
        if (ended is null) return;
        var wasListed = activeEvents.ContainsKey(ended.Name);
        if (Deactivate(ended) && wasListed) Run(TryActivateEvents());
    }

    public bool TryShowProgress(BaseSinglePlayerEvent shown) => shown.TryShowProgress();

    public void SaveActiveEvents() => prefsManager.Set(SAVED_END_DATES, StrictJson.Write(activeEvents));

    /// <summary>Whatever the calendar and the event's conditions say. True when it runs.</summary>
    public bool DebugActivateEvent(BaseSinglePlayerEvent forced, DateTime endTime)
    {
        if (forced.IsActive) return false;
        ReadActiveEvents();
        Activate(forced, endTime);
        return forced.IsActive;
    }

    /// <summary>Moves the end of a run. False when none runs.</summary>
    public bool DebugDeactivateEvent(BaseSinglePlayerEvent running, DateTime endTime)
    {
        if (!running.IsReallyActivated) return false;
        Record(running, endTime);
        running.Timer.BeginCount((float)Math.Ceiling((endTime - DateTimeProvider.Now).TotalSeconds));
        return true;
    }

    protected override void Destroyed()
    {
        foreach (var each in events) each.ReadyToDeactivate -= TryDeactivateEvent;
        Calendar?.Dispose();
    }

    void TakeNews()
    {
        var areOn = true;
        foreach (var each in events) areOn &= each.TakeNews();
        if (!areOn) Run(TryActivateEvents());
    }

    bool IsForcedOff(BaseSinglePlayerEvent candidate) => Calendar.ForceDeactivateEventInfos.Contains(candidate.Name);

    void ReadActiveEvents() => activeEvents = StrictJson.ReadObject(prefsManager.Get(SAVED_END_DATES, "{}") ?? "{}") ?? [];

    void Activate(BaseSinglePlayerEvent started, DateTime end)
    {
        Record(started, end);
        started.Activate(end);
    }

    void Record(BaseSinglePlayerEvent started, DateTime end)
    {
        activeEvents[started.Name].AsDateTime = end;
        SaveActiveEvents();
    }

    bool Deactivate(BaseSinglePlayerEvent ended)
    {
        if (!ended.Deactivate()) return false;
        if (activeEvents.Remove(ended.Name) is not null) SaveActiveEvents();
        return true;
    }

    void PlanNotifications()
    {
        if (Resolver.Find<LocalNotificationController>() is not { } reminders) return;
        foreach (var each in events)
        {
            if (each.PushNotifications.Length == 0 || Calendar.GetNearestStartDateTimeForEvent(each.Name) is not { } next) continue;
            foreach (var notification in each.PushNotifications)
            {
                notification.Delay += (long)((notification.Delay < 0 ? next.AddDays(1) : next) - DateTimeProvider.Now).TotalSeconds;
                if (notification.Periodic) notification.TimeOut = notification.Delay + 1;
                if (each.IsReadyToActivate && notification.Delay > 0) reminders.SendNotification(notification.Id);
                else reminders.CancelNotification(notification.Id);
            }
        }
    }
}

/// <summary>The manager's pass as a step of the lobby's queue.</summary>
public sealed class SinglePlayerEventManagerActivator(SinglePlayerEventManager manager) : AbstractScenarioItem
{
    public override bool IsRemovable => true;

    public override bool CheckCondition() => true;

    public override void Execute() => Run(Pass());

    IEnumerator Pass()
    {
        yield return manager.Run(manager.TryActivateEvents());      // a routine of its own: what it throws must not hold up the queue
        FinishExecute();
    }
}
