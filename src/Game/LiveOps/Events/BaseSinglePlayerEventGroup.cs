namespace Spindrift.LiveOps;

/// <summary>Events of which one runs at a time.</summary>
public sealed class BaseSinglePlayerEventGroup : Component
{
    /// <summary>The first has the first claim.</summary>
    public BaseSinglePlayerEvent[] events = [];

    /// <summary>Stands before the keys of what its events share.</summary>
    public string groupPrefPrefix = "";

    public string Name => groupPrefPrefix;

    public IReadOnlyList<BaseSinglePlayerEvent> Events => events;

    /// <summary>No other runs.</summary>
    public bool CheckPriorityInGroup(BaseSinglePlayerEvent candidate) => !events.Any(other => other != candidate && other.IsActive);

    /// <summary>No other runs, and none before it could begin.</summary>
    public bool CheckPriorityInGroup(BaseSinglePlayerEvent candidate, IReadOnlyDictionary<string, DateTime> activeEventsInCalendar) =>
        CheckPriorityInGroup(candidate) && candidate == Array.Find(
            events, other => other == candidate || (activeEventsInCalendar.ContainsKey(other.Name) && other.IsReadyToActivate));
}
