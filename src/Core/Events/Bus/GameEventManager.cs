using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The game's event bus. Events are delivered strictly one after another: one that is sent during a delivery waits for
/// its turn. Without processors all observers have been called when <see cref="Notify"/> returns. Main thread only.
/// </summary>
public sealed class GameEventManager : Component, IGameEventObserverble
{
    /// <summary>The id by which an observer subscribes to every event.</summary>
    public const string ALL_EVENTS = "*";

    readonly record struct QueueEventParams(string EventId, GameEventsArgs? Args, bool DoNotNotifyMyself);

    readonly Dictionary<string, HashSet<IGameEventObserver>> _observers = [];
    readonly EventsContainer _eventContainer = new();
    readonly Queue<QueueEventParams> _eventQueue = [];
    readonly List<IGameEventProcessor> _eventProcessors = [];

    // Reused for events without arguments, as long as no observer adds a value.
    GameEventsArgs _noArgs = new();

    bool _notificationInProgress;

    /// <summary>Subscribes an observer. During a delivery this takes effect with the next frame.</summary>
    public void Subscribe(IGameEventObserver observer, string eventId = ALL_EVENTS)
    {
        RegisterGameEvent(eventId);
        if (_notificationInProgress)
        {
            Run(WhenIdle(() => Subscribe(observer, eventId)));
            return;
        }
        if (!_observers.TryGetValue(eventId, out var observers)) _observers[eventId] = observers = [];
        observers.Add(observer);
    }

    /// <summary>Ends a subscription. During a delivery this takes effect with the next frame. Does nothing once the game ends.</summary>
    public void Unsubscribe(IGameEventObserver observer, string eventId = ALL_EVENTS)
    {
        if (Game.Current.IsQuitting) return;
        if (_notificationInProgress) Run(WhenIdle(() => Unsubscribe(observer, eventId)));
        else if (_observers.TryGetValue(eventId, out var observers)) observers.Remove(observer);
    }

    /// <param name="doNotNotifyMyself">Whether the sender of the arguments is left out.</param>
    public void Notify(string eventId, GameEventsArgs? gameEventArgs = null, bool doNotNotifyMyself = false)
    {
        if (IsDestroyed) return;
        if (!Game.MainThread.IsHere)
        {
            NotifyFromElsewhere(eventId, gameEventArgs, doNotNotifyMyself);
            return;
        }
        _eventQueue.Enqueue(new QueueEventParams(eventId, gameEventArgs, doNotNotifyMyself));
        if (!_notificationInProgress) Deliver();
    }

    /// <summary>Declares an event that will be sent.</summary>
    public string RegisterGameEvent(string eventID) => _eventContainer.CreateEvent(eventID);

    /// <summary>Whether the event has been declared or subscribed to.</summary>
    public bool GetEventByName(string eventID) => _eventContainer.CheckEventExists(eventID);

    public void RegisterEventProcessor(IGameEventProcessor processor) => _eventProcessors.Add(processor);

    void NotifyFromElsewhere(string eventId, GameEventsArgs? args, bool doNotNotifyMyself)
    {
        Log.Error($"Received event {eventId} not in GThread", this);
        Game.MainThread.Post(() => Notify(eventId, args, doNotNotifyMyself));
    }

    void Deliver()
    {
        _notificationInProgress = true;
        while (_eventProcessors.Count == 0 && _eventQueue.TryDequeue(out var e))
        {
            var args = e.Args ?? _noArgs;
            Tell(e, args);
            if (args != _noArgs) continue;
            if (args.IsUntouched) args.Reuse();
            else _noArgs = new GameEventsArgs();
        }
        if (_eventQueue.Count == 0 || Run(Process()).IsDone) _notificationInProgress = false;
    }

    /// <summary>Delivers the queued events, and waits for the processors of each.</summary>
    IEnumerator Process()
    {
        try
        {
            while (_eventQueue.TryDequeue(out var e))
            {
                var args = e.Args ?? new GameEventsArgs();
                for (var i = 0; i < _eventProcessors.Count; i++) yield return Run(Process(_eventProcessors[i], e.EventId, args));
                Tell(e, args);
            }
        }
        finally
        {
            _notificationInProgress = false;
        }
    }

    // A routine of its own, so that a failing processor does not end the delivery.
    static IEnumerator Process(IGameEventProcessor processor, string eventId, GameEventsArgs args)
    {
        yield return processor.ProcessEvent(eventId, args);
    }

    void Tell(in QueueEventParams e, GameEventsArgs args)
    {
        Tell(ALL_EVENTS, e, args);
        Tell(e.EventId, e, args);
        args.MarkAsSended();
    }

    void Tell(string subscribedTo, in QueueEventParams e, GameEventsArgs args)
    {
        if (!_observers.TryGetValue(subscribedTo, out var observers)) return;
        foreach (var observer in observers)
        {
            if (e.DoNotNotifyMyself && observer == args.Sender) continue;
            try
            {
                observer.OnNext(e.EventId, args);
            }
            catch (Exception fault)
            {
                Log.Exception(fault, observer);
            }
        }
    }

    IEnumerator WhenIdle(Action change)
    {
        while (_notificationInProgress) yield return null;
        change();
    }
}
