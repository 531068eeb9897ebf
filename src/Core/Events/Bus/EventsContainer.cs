namespace Spindrift.Core;

/// <summary>The events that have been declared or subscribed to.</summary>
public sealed class EventsContainer
{
    readonly HashSet<string> _events = [];

    public string CreateEvent(string eventID, bool isUnique = false)
    {
        _events.Add(eventID);
        return eventID;
    }

    public bool DeleteEvent(string eventID) => _events.Remove(eventID);

    public bool CheckEventExists(string eventID) => _events.Contains(eventID);
}
