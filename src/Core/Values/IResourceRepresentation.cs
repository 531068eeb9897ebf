namespace Spindrift.Core;

/// <summary>A resource counter, as the user interface uses it.</summary>
public interface IResourceRepresentation
{
    /// <summary>Raised with the previous amount.</summary>
    event Action<long>? OnValueChanged;

    event Action? FreezeStatusChanged;

    /// <summary>The name by which the user interface finds it.</summary>
    string Name { get; }

    long Value { get; }

    /// <summary>Seconds until an unlimited period ends, or until the next unit is restored.</summary>
    int TimerValue { get; }

    bool IsResourceFull { get; }

    bool IsInfinited { get; }

    /// <summary>Whether the shown amount stands still while a reward flies towards it.</summary>
    bool IsFreezed { get; }

    void Freeze();

    void Unfreeze();
}
