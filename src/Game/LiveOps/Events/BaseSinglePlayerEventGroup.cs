namespace Spindrift.LiveOps;

/// <summary>A group of events of which only one runs at a time.</summary>
public sealed class BaseSinglePlayerEventGroup : Component
{
    /// <summary>The events in order of priority.</summary>
    public BaseSinglePlayerEvent[] events = [];

    /// <summary>Prefix of the keys shared by the group's events.</summary>
    public string groupPrefPrefix = "";

    public string Name => groupPrefPrefix;

    public IReadOnlyList<BaseSinglePlayerEvent> Events => events;

    /// <summary>Whether no other event of the group is running.</summary>
    public bool CheckPriorityInGroup(BaseSinglePlayerEvent candidate) => !events.Any(other => other != candidate && other.IsActive);

    /// <summary>Whether no other event of the group is running, and none with higher priority could start.</summary>
    public bool CheckPriorityInGroup(BaseSinglePlayerEvent candidate, IReadOnlyDictionary<string, DateTime> activeEventsInCalendar) =>
        CheckPriorityInGroup(candidate) && candidate == Array.Find(
            events, other => other == candidate || (activeEventsInCalendar.ContainsKey(other.Name) && other.IsReadyToActivate));
}
