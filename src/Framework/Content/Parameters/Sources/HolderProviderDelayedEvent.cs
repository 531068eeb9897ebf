namespace Spindrift.Framework;

/// <summary>Raised as soon as the given provider is no longer busy, or after a time limit.</summary>
/// <param name="timeLimit">Real seconds, since the game's clock may be changed meanwhile.</param>
public sealed class HolderProviderDelayedEvent(IHoldProvider holdProvider, float timeLimit) : IDelayedEvent
{
    Routine? _waiting;

    public event Action? Event;

    public void BeginInvoke()
    {
        Cancel();
        if (holdProvider.IsBusy) _waiting = CoroutineRunner.ImmortalInstance?.Run(Hold(until: Time.Real + timeLimit));
        else ForceInvoke();
    }

    public void ForceInvoke()
    {
        Cancel();
        Events.Tell(Event);
    }

    /// <summary>Cancels the wait, so that the event is not raised.</summary>
    public void Cancel()
    {
        _waiting?.Stop();
        _waiting = null;
    }

    IEnumerator Hold(double until)
    {
        do yield return null;
        while (holdProvider.IsBusy && Time.Real <= until);
        _waiting = null;
        Events.Tell(Event);
    }
}
