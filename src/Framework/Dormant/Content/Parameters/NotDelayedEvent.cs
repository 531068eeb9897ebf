/*
 * BeginInvoke waits for nothing: it goes straight to ForceInvoke, which passes the event to
 * Events.Tell.
 */
namespace Spindrift.Dormant;

public sealed class NotDelayedEvent : IDelayedEvent
{
    public event Action? Event;

    public void BeginInvoke() => ForceInvoke();

    public void ForceInvoke() => Events.Tell(Event);
}
