namespace Spindrift.Core;

/// <summary>A value that says when it changes. Handlers get the value from before; the new one can be read by then.</summary>
public interface IValueObservable<T>
{
    event Action<T>? OnValueChanged;

    T Value { get; }
}

public interface IProgressBarObservable : IValueObservable<int>
{
    int MaxValue { get; }
}
