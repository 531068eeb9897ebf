namespace Spindrift.Core;

/// <summary>A resource counter as the user interface sees it.</summary>
public interface IResourceRepresentation
{
    /// <summary>With the amount from before.</summary>
    event Action<long>? OnValueChanged;

    event Action? FreezeStatusChanged;

    /// <summary>The key under which the user interface knows it.</summary>
    string Name { get; }

    long Value { get; }

    /// <summary>What is left on its timer: until an unlimited period ends, or until the next unit comes back.</summary>
    int TimerValue { get; }

    bool IsResourceFull { get; }

    bool IsInfinited { get; }

    /// <summary>The shown amount stands still while a reward flies towards it.</summary>
    bool IsFreezed { get; }

    void Freeze();

    void Unfreeze();
}
