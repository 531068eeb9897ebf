using System.Collections;

namespace Spindrift.Core;

/// <summary>Carries events between features that do not know each other.</summary>
public interface IGameEventObserverble
{
    void Subscribe(IGameEventObserver observer, string eventId = GameEventManager.ALL_EVENTS);

    void Unsubscribe(IGameEventObserver observer, string eventId = GameEventManager.ALL_EVENTS);

    void Notify(string eventId, GameEventsArgs? gameEventArgs = null, bool doNotNotifyMyself = false);
}

public interface IGameEventObserver
{
    /// <summary>An event sent without arguments shares its record with others; copy it to keep it.</summary>
    void OnNext(string eventId, GameEventsArgs gameEventArgs);
}

/// <summary>Sees every event before its observers do, and may add to its arguments.</summary>
public interface IGameEventProcessor
{
    /// <summary>Observers hear of the event when this routine has ended, and so does everything sent meanwhile.</summary>
    IEnumerator ProcessEvent(string eventId, GameEventsArgs eventArgs);
}
