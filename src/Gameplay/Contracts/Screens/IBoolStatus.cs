namespace Spindrift.Gameplay;

/// <summary>A flag that can be watched.</summary>
public interface IBoolStatus
{
    event Action<bool> OnValueChanged;

    bool Value { get; }
}
