using System.Collections;

namespace Spindrift.Core;

/// <summary>Delivers events between features that do not know each other.</summary>
public interface IGameEventObserverble
{
    void Subscribe(IGameEventObserver observer, string eventId = GameEventManager.ALL_EVENTS);

    void Unsubscribe(IGameEventObserver observer, string eventId = GameEventManager.ALL_EVENTS);

    void Notify(string eventId, GameEventsArgs? gameEventArgs = null, bool doNotNotifyMyself = false);
}

public interface IGameEventObserver
{
    /// <summary>Called for each event. The arguments of an event without any are reused for others; copy them to keep them.</summary>
    void OnNext(string eventId, GameEventsArgs gameEventArgs);
}

/// <summary>Called with every event before its observers, and may add to its arguments.</summary>
public interface IGameEventProcessor
{
    /// <summary>Processes an event. It is delivered when this routine has ended, and so are all events sent meanwhile.</summary>
    IEnumerator ProcessEvent(string eventId, GameEventsArgs eventArgs);
}
