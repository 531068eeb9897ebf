namespace Spindrift.Framework;

public interface IDelayedEvent
{
    event Action? Event;

    /// <summary>Raises the event when its condition is met.</summary>
    void BeginInvoke();

    /// <summary>Raises the event now, and cancels a wait in progress.</summary>
    void ForceInvoke();
}
