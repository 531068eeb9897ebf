namespace Spindrift.PublisherSdk;

/// <summary>Base of an analytics back end. Each event passes its filter, and waits in a queue until the back end has started.</summary>
public abstract class AbstractAnalyticsService : AbstractInitializable, IAnalytics
{
    /// <summary>The most events that wait for the start. Further ones are dropped, since a back end may never start.</summary>
    public const int MostCached = 1000;

    readonly Queue<(string Name, IReadOnlyDictionary<string, object>? Properties, bool Force)> _eventsCache = [];
    bool _hasFailed;

    protected AbstractAnalyticsService() => OnServiceInitialized += (_, status) =>
    {
        _hasFailed = status == InitializationStatus.Failed;
        if (_hasFailed) _eventsCache.Clear();
    };

    public abstract string ServiceName { get; }

    /// <summary>Where all events end up; null if the game was started without a collector.</summary>
    protected static IEventCollector? Collector => Resolver.Find<IEventCollector>();

    IEventFilter? EventFilter => Orbisk.ServiceLocator.Resolve<IAnalyticsFilter>()?.GetFilter(ServiceName);

    public virtual void SendEvent(string eventName, IReadOnlyDictionary<string, object>? properties = null, bool force = false)
    {
        if (!ShouldSendEvent(eventName)) return;
        if (IsInitialized)
        {
            SendEventToService(eventName, properties, force);
        }
        else if (!_hasFailed && _eventsCache.Count < MostCached)
        {
            _eventsCache.Enqueue((eventName, properties?.ToDictionary(), force));
            Orbisk.Logger.LogInfo($"Event '{eventName}' was added in {ServiceName}'s cache");
        }
    }

    protected abstract void SendEventToService(string eventName, IReadOnlyDictionary<string, object>? properties, bool force);

    protected override void OnInitialized()
    {
        Orbisk.Logger.LogInfo("Sending all cached events for " + ServiceName);
        while (_eventsCache.TryDequeue(out var cached)) SendEvent(cached.Name, cached.Properties, cached.Force);
    }

    /// <summary>Hands an event to the collector unchanged, and logs it.</summary>
    protected void Collect(string eventName, IReadOnlyDictionary<string, object>? properties)
    {
        Collector?.Collect(ServiceName, eventName, properties);
        Orbisk.Logger.LogEvent(ServiceName, eventName, properties);
    }

    bool ShouldSendEvent(string eventName)
    {
        if (string.IsNullOrWhiteSpace(eventName)) Orbisk.Logger.LogError(ServiceName + " : has empty event name");
        else if (EventFilter?.CanSendEvent(eventName) == false) Orbisk.Logger.LogInfo($"{ServiceName} : {eventName} was blocked by filter");
        else return true;
        return false;
    }
}
