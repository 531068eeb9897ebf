/*
 * Fixes the observable value to int and long, and joins two of the former into a progress with a
 * maximum.
 */
using Spindrift.Core;

namespace Spindrift.Dormant;

public sealed class IntValue(int value) : ObservableValue<int>(value);

public sealed class LongValue(long value) : ObservableValue<long>(value);

public sealed class RangedIntValue(int value, int maxValue) : IProgressBarObservable
{
    readonly IntValue _currentValue = new(value), _maxValue = new(maxValue);

    /// <summary>
    /// Reports changes of the current value, not of the maximum. In the accessors, value is the
    /// handler and not the constructor's number.
    /// </summary>
    public event Action<int>? OnValueChanged
    {
        add => _currentValue.OnValueChanged += value;
        remove => _currentValue.OnValueChanged -= value;
    }

    public int Value => _currentValue.Value;

    public int MaxValue => _maxValue.Value;
}
