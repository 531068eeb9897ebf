namespace Spindrift.Gameplay;

/// <summary>A flag that reports its changes.</summary>
public interface IBoolStatus
{
    event Action<bool> OnValueChanged;

    bool Value { get; }
}
