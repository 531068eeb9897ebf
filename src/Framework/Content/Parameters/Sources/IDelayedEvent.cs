namespace Spindrift.Framework;

public interface IDelayedEvent
{
    event Action? Event;

    /// <summary>Raises it when its time has come.</summary>
    void BeginInvoke();

    /// <summary>Raises it now, in place of one that is waiting.</summary>
    void ForceInvoke();
}

public sealed class NotDelayedEvent : IDelayedEvent
{
    public event Action? Event;

    public void BeginInvoke() => ForceInvoke();

    public void ForceInvoke() => Events.Tell(Event);
}
