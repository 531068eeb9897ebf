namespace Spindrift.Core;

/// <summary>A value that reports its changes. Handlers get the previous value; the new one can already be read.</summary>
public interface IValueObservable<T>
{
    event Action<T>? OnValueChanged;

    T Value { get; }
}

public interface IProgressBarObservable : IValueObservable<int>
{
    int MaxValue { get; }
}
