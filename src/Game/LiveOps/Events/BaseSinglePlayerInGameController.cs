namespace Spindrift.LiveOps;

/// <summary>Passes what happens in a level to an event while that is running. Belongs to the scene of the levels.</summary>
public abstract class BaseSinglePlayerInGameController<T> : Component, IGameEventObserver, IInjectableOf<BaseSinglePlayerEvent>
    where T : BaseSinglePlayerEvent
{
    /// <summary>The event, unless one is injected.</summary>
    public BaseSinglePlayerEvent? eventInstance;

    /// <summary>Decides which levels count; if null, all do.</summary>
    public TargetLevelChecker? levelChecker;

    readonly Dictionary<string, Action<GameEventsArgs>> handlers = [];

    bool _isListening;

    public bool IsTargetLevel => levelChecker?.Status ?? true;

    protected T? eventController { get; private set; }

    /// <summary>Sets the event. One of another class counts as none.</summary>
    public void Inject(BaseSinglePlayerEvent value)
    {
        Unbind();
        eventController = value as T;
        OnInit();
        if (eventController is not { } bound) return;

        bound.OnActivate += Follow;
        bound.OnDeactivate += Follow;
        bound.SomethingChangedEvent += Follow;
        Follow();
    }

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        if (IsTargetLevel && handlers.TryGetValue(eventId, out var handler)) handler(gameEventArgs);
    }

    /// <summary>Handles a game event until the run ends. Only the first handler for a name counts.</summary>
    protected void AddHandler(string eventName, Action<GameEventsArgs> handler)
    {
        if (handlers.TryAdd(eventName, handler)) Resolver.Need<IGameEventObserverble>().Subscribe(this, eventName);
    }

    protected void RemoveHandler(string eventName)
    {
        if (handlers.Remove(eventName)) Resolver.Find<IGameEventObserverble>()?.Unsubscribe(this, eventName);
    }

    protected virtual void OnInit() { }

    /// <summary>Called when the event starts; add handlers here with <see cref="AddHandler"/>.</summary>
    protected abstract void OnActivateEvent();

    protected virtual void OnDeactivateEvent() { }

    protected override void Wake()
    {
        if (eventController is null && eventInstance != null) Inject(eventInstance);
    }

    protected override void Destroyed() => Unbind();

    void Follow(BaseSinglePlayerEvent changed) => Follow();

    void Follow()
    {
        var runs = eventController is { IsReallyActivated: true, IsFinished: false };
        if (runs == _isListening) return;
        if (runs)
        {
            _isListening = Object.ActiveSelf = true;
            OnActivateEvent();
            return;
        }
        StopListening();
        OnDeactivateEvent();
    }

    void StopListening()
    {
        _isListening = false;
        foreach (var name in handlers.Keys.ToArray()) RemoveHandler(name);
    }

    void Unbind()
    {
        StopListening();
        eventController?.OnActivate -= Follow;
        eventController?.OnDeactivate -= Follow;
        eventController?.SomethingChangedEvent -= Follow;
    }
}
