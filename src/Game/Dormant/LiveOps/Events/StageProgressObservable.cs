/*
 * Copies an event's stage progress and total at each change and tells its own listeners, until
 * Dispose ends the subscription.
 */
using Spindrift.LiveOps;

namespace Spindrift.Dormant;

/// <summary>Provides the progress in the present stage of a cascade to a progress bar.</summary>
public sealed class StageProgressObservable : IProgressBarObservable, IDisposable
{
    readonly CascadeSinglePlayerEvent playerEvent;

    public StageProgressObservable(CascadeSinglePlayerEvent playerEvent)
    {
        this.playerEvent = playerEvent;
        playerEvent.StageProgressChanged += Take;
        Take();
    }

    public event Action<int>? OnValueChanged;

    public int Value { get; private set; }

    public int MaxValue { get; private set; }

    public void Dispose() => playerEvent.StageProgressChanged -= Take;

    void Take()
    {
        (var previous, Value, MaxValue) = (Value, playerEvent.StageProgress, playerEvent.StageTotalCount);
        // Listeners get the old value while the properties are already new: on a step from 3 to 5
        // they receive 3 and read 5.
        Events.Tell(OnValueChanged, previous);
    }
}
