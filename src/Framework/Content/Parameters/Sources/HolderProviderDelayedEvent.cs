namespace Spindrift.Framework;

/// <summary>Is raised as soon as somebody is no longer busy, or when it has waited long enough.</summary>
/// <param name="timeLimit">Real seconds: the game's clock may be set back meanwhile.</param>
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

    /// <summary>One that is waiting is not raised.</summary>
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
