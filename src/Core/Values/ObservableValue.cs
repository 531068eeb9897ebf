namespace Spindrift.Core;

/// <summary>Holds a value and reports every change.</summary>
public abstract class ObservableValue<T>(T value) : IValueObservable<T> where T : struct
{
    public event Action<T>? OnValueChanged;

    public T Value
    {
        get;
        set
        {
            if (EqualityComparer<T>.Default.Equals(field, value)) return;
            var before = field;
            field = value;
            OnValueChanged?.Invoke(before);
        }
    } = value;
}

public sealed class IntValue(int value) : ObservableValue<int>(value);

public sealed class LongValue(long value) : ObservableValue<long>(value);

/// <summary>Whether something is ready yet.</summary>
public sealed class InitStatus(bool value) : ObservableValue<bool>(value);

public sealed class RangedIntValue(int value, int maxValue) : IProgressBarObservable
{
    readonly IntValue _currentValue = new(value), _maxValue = new(maxValue);

    public event Action<int>? OnValueChanged
    {
        add => _currentValue.OnValueChanged += value;
        remove => _currentValue.OnValueChanged -= value;
    }

    public int Value => _currentValue.Value;

    public int MaxValue => _maxValue.Value;
}
