namespace Spindrift.Framework;

/// <summary>How a numeric field takes a new value.</summary>
public enum SyncStrategy
{
    /// <summary>The value is kept within the limits.</summary>
    Delta = 0,

    /// <summary>The value is kept within the limits, and only accepted if it is larger.</summary>
    Max = 1,

    /// <summary>The value is accepted unchanged.</summary>
    LastChange = 2,
}

public sealed class GEUDFieldNumeric(string name, long defaultValue, SyncStrategy syncStrategy, long minValue, long maxValue)
    : GEUDField(name)
{
    public enum ValueChangeType
    {
        Default = 0,

        /// <summary>The value came from the server or the player's file.</summary>
        Sync = 1,
    }

    readonly long _default = defaultValue;
    long _value = defaultValue, _max = maxValue;

    /// <summary>Raised after every write, changed or not, with the previous value.</summary>
    public event Action<GEUDFieldNumeric, long, ValueChangeType>? ValueChangeEvent;

    /// <summary>The value. Setting it directly ignores the rules and raises no event.</summary>
    public long Value { get => _value; set => Store(ref _value, value); }

    /// <summary>The value, limited to the range of an int.</summary>
    public int AsInt => int.CreateSaturating(_value);

    public long MinValue { get; private set; } = minValue;

    public long MaxValue
    {
        get => _max;
        set
        {
            if (value != _max && value >= MinValue) UpdateLimits(MinValue, value);
        }
    }

    /// <summary>Whether writes are kept within the limits. Enabling it also corrects the present value, without an event.</summary>
    public bool AutoClamp
    {
        get;
        set
        {
            if (value && !field) Value = Clamp(Value, MinValue, _max);
            field = value;
        }
    } = true;

    public static long Clamp(long value, long min, long max) => value < min ? min : Math.Min(value, max);

    /// <summary>Adds two numbers, limited to the range of a long instead of overflowing.</summary>
    public static long Sum(long a, long b) => b > 0 ? Math.Min(a, long.MaxValue - b) + b : Math.Max(a, long.MinValue - b) + b;

    /// <summary>The value that the field would have after an update.</summary>
    public long Merged(long value, bool serverSync) => syncStrategy switch
    {
        SyncStrategy.LastChange => value,
        SyncStrategy.Max => Math.Max(ClampValue(value, serverSync), Value),
        _ => ClampValue(value, serverSync),
    };

    /// <summary>Updates the value. Returns whether the field now has another value than the one given.</summary>
    public bool UpdateValue(long value, bool serverSync, bool force)
    {
        var previous = Value;
        Value = force ? value : Merged(value, serverSync);
        IsChanged = true;
        OnValueChanged(previous, serverSync ? ValueChangeType.Sync : ValueChangeType.Default);
        return Value != value;
    }

    public void SetValue(long value, bool serverSync, bool force) => UpdateValue(value, serverSync, force);

    /// <summary>Sets the loaded value, without rules or counting a change.</summary>
    public void Init(long value)
    {
        var previous = Value;
        Value = value;
        OnValueChanged(previous, ValueChangeType.Sync);
    }

    public void UpdateLimits(long newMinValue, long newMaxValue)
    {
        (MinValue, _max) = (newMinValue, newMaxValue);
        UpdateValue(Value, serverSync: false, force: false);
    }

    public long ClampValue(long value, bool serverSync) => serverSync || !AutoClamp ? value : Clamp(value, MinValue, _max);

    /// <summary>Whether the value is within the limits.</summary>
    public bool CheckValueOnOutOfRange(long value) => value >= MinValue && value <= _max;

    public void OnValueChanged(long prevValue, ValueChangeType type) => ValueChangeEvent?.Invoke(this, prevValue, type);

    public override void Reset()
    {
        if (IsDefault()) return;
        Value = _default;
        IsChanged = true;
    }

    public override bool IsDefault() => Value == _default;
}
