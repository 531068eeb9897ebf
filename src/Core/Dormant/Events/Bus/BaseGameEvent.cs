/*
 * Pairs an event's id and name with optional arguments.
 */
using Spindrift.Core;

namespace Spindrift.Dormant;

public class BaseGameEvent(string eventID, string eventName)
{
    public string EventID = eventID, EventName = eventName;
    public GameEventsArgs? GameEventArgs;
}
