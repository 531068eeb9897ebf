namespace Spindrift.Framework;

/// <summary>How a number takes a new value.</summary>
public enum SyncStrategy
{
    /// <summary>Within its limits.</summary>
    Delta = 0,

    /// <summary>Within its limits, and only when it is larger.</summary>
    Max = 1,

    /// <summary>As it comes.</summary>
    LastChange = 2,
}

public sealed class GEUDFieldNumeric(string name, long defaultValue, SyncStrategy syncStrategy, long minValue, long maxValue)
    : GEUDField(name)
{
    public enum ValueChangeType
    {
        Default = 0,

        /// <summary>It came from the server or from the player's file.</summary>
        Sync = 1,
    }

    readonly long _default = defaultValue;
    long _value = defaultValue, _max = maxValue;

    /// <summary>After every write, changed or not, with the value from before.</summary>
    public event Action<GEUDFieldNumeric, long, ValueChangeType>? ValueChangeEvent;

    /// <summary>Writing it follows no rule and raises no event.</summary>
    public long Value { get => _value; set => Store(ref _value, value); }

    /// <summary>The nearest that 32 bits hold.</summary>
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

    /// <summary>Whether writes are kept within the limits. Switching it on brings the value there, silently.</summary>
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

    /// <summary>Stops at the ends of the numbers, where a plain sum would come back on the other side.</summary>
    public static long Sum(long a, long b) => b > 0 ? Math.Min(a, long.MaxValue - b) + b : Math.Max(a, long.MinValue - b) + b;

    /// <summary>What the field would hold after being given the value.</summary>
    public long Merged(long value, bool serverSync) => syncStrategy switch
    {
        SyncStrategy.LastChange => value,
        SyncStrategy.Max => Math.Max(ClampValue(value, serverSync), Value),
        _ => ClampValue(value, serverSync),
    };

    /// <summary>Returns whether the field holds something else than it was given.</summary>
    public bool UpdateValue(long value, bool serverSync, bool force)
    {
        var previous = Value;
        Value = force ? value : Merged(value, serverSync);
        IsChanged = true;
        OnValueChanged(previous, serverSync ? ValueChangeType.Sync : ValueChangeType.Default);
        return Value != value;
    }

    public void SetValue(long value, bool serverSync, bool force) => UpdateValue(value, serverSync, force);

    /// <summary>For those who load it: no rules, and no change is counted.</summary>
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

    /// <summary>True when the value lies within the limits.</summary>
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
