namespace Spindrift.Analytics;

/// <summary>
/// Stores events on the device until the collector has accepted them. Store events on the main thread; the rest works on any.
/// </summary>
public abstract class BaseEventStorage
{
    public const int MAX_UNSENT_EVENTS = 100_000;

    /// <summary>Raised with whether the event should be sent at once.</summary>
    public event Action<bool>? EventCountChanged;

    /// <summary>Number of events to keep. When there are more, the oldest are dropped.</summary>
    public int MostEvents { get; init; } = MAX_UNSENT_EVENTS;

    public abstract int StoredEventsCount { get; }

    public abstract void StoreEvent(Event e, bool forceSendAfterStorage);

    /// <summary>Returns stored events, oldest first.</summary>
    public abstract StoredEvent[] GetEvents(int amount);

    public abstract void DeleteEvents(int[] ids);

    protected void RaiseEventCountChanged(bool forceSend) => Events.Tell(EventCountChanged, forceSend);
}
