using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>A table of functions to call for each event.</summary>
public class StrategyEventHandler<TId, TArgs> where TId : notnull
{
    readonly Dictionary<TId, Action<TArgs>?> _strategyContainer = [];

    public void AddEventHandler(TId eventId, Action<TArgs> handler) =>
        _strategyContainer[eventId] = _strategyContainer.GetValueOrDefault(eventId) + handler;

    /// <summary>Calls the functions of an event in the order in which they were added.</summary>
    public void ProcessEvent(TId eventId, TArgs eventArgs) => Events.Tell(_strategyContainer.GetValueOrDefault(eventId), eventArgs);

    /// <summary>Removes a function. Returns whether it was there.</summary>
    public bool DeleteEventHandler(TId eventId, Action<TArgs> handler)
    {
        var before = _strategyContainer.GetValueOrDefault(eventId);
        var after = before - handler;
        if (after == before) return false;
        _strategyContainer[eventId] = after;
        return true;
    }

    public void DeleteAllEventHandlers(TId eventId) => _strategyContainer.Remove(eventId);

    public void Clear() => _strategyContainer.Clear();
}

/// <summary>An observer of the event bus that calls a function for each event.</summary>
public class ObserverEventHandler : StrategyEventHandler<string, GameEventsArgs>, IGameEventObserver
{
    public void AddEventHandler(string eventID, IGameEventObserverble observerbleObject, Action<GameEventsArgs> callbackMethod)
    {
        AddEventHandler(eventID, callbackMethod);
        observerbleObject.Subscribe(this, eventID);
    }

    public void OnNext(string eventId, GameEventsArgs gameEventArgs) => ProcessEvent(eventId, gameEventArgs);
}
