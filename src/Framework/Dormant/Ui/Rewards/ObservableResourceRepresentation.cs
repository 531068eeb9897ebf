/*
 * Adapts an observable integer to the resource base class: Source reads the current value on
 * demand, and each change hands the previous value to SourceChanged.
 */
namespace Spindrift.Dormant;

/// <summary>Represents an observable number.</summary>
public sealed class ObservableResourceRepresentation : ResourceRepresentation
{
    readonly IValueObservable<int> _observable;

    public ObservableResourceRepresentation(string resourceName, IValueObservable<int> observable) : base(resourceName)
    {
        _observable = observable;
        observable.OnValueChanged += previous => SourceChanged(previous);
    }

    protected override long Source => _observable.Value;
}
