/*
 * Holds a flag and tells listeners only about real changes, when Value already has the new state.
 */
namespace Spindrift.Meta;

public sealed class BoolStatus(bool value) : IBoolStatus
{
    public event Action<bool>? OnValueChanged;

    public bool Value { get; private set; } = value;

    public void Set(bool to)
    {
        if (Value == to) return;
        Value = to;
        Events.Tell(OnValueChanged, to);
    }
}
