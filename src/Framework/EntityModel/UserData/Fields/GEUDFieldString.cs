namespace Spindrift.Framework;

/// <summary>A text and the time when it was written.</summary>
public sealed class GEUDFieldString(string name, string value) : GEUDField(name)
{
    readonly string _default = value;
    string _value = value;
    int _time;

    /// <summary>Raised after every write, changed or not, with the previous text.</summary>
    public event Action<GEUDFieldString, string>? ValueChangeEvent;

    public string Value { get => _value; set => Store(ref _value, value); }

    /// <summary>When the text was written, in Unix seconds; 0 if never.</summary>
    public int LastModificationTime { get => _time; set => Store(ref _time, value); }

    /// <summary>Sets the text and returns the previous one. A time of -1 means now.</summary>
    public string SetValue(string newValue, int applyTime)
    {
        LastModificationTime = applyTime == -1 ? TimeUtils.GetUnixTimeStamp() : applyTime;
        IsChanged = true;
        return Init(newValue);
    }

    /// <summary>Sets the loaded text, without counting a change.</summary>
    public string Init(string value)
    {
        var previous = Value;
        Value = value;
        ValueChangeEvent?.Invoke(this, previous);
        return previous;
    }

    public string Init(string value, int lastModificationTime)
    {
        LastModificationTime = Math.Min(lastModificationTime, TimeUtils.GetUnixTimeStamp());
        return Init(value);
    }

    public override void Reset() => SetValue(_default, 0);

    public override bool IsDefault() => Value == _default && LastModificationTime == 0;
}
