namespace Spindrift.Analytics;

/// <summary>Keeps events on the device until the collector has them. Storing is for the main thread, the rest for any.</summary>
public abstract class BaseEventStorage
{
    public const int MAX_UNSENT_EVENTS = 100_000;

    /// <summary>With whether the event should be sent at once.</summary>
    public event Action<bool>? EventCountChanged;

    /// <summary>Beyond it the oldest are dropped.</summary>
    public int MostEvents { get; init; } = MAX_UNSENT_EVENTS;

    public abstract int StoredEventsCount { get; }

    public abstract void StoreEvent(Event e, bool forceSendAfterStorage);

    /// <summary>The oldest first.</summary>
    public abstract StoredEvent[] GetEvents(int amount);

    public abstract void DeleteEvents(int[] ids);

    protected void RaiseEventCountChanged(bool forceSend) => Events.Tell(EventCountChanged, forceSend);
}
