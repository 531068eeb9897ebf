namespace Spindrift.Core;

/// <summary>A value. Whatever its type, it is kept as text.</summary>
public sealed class JSONData : JSONNode
{
    // In place of a start index: the value has no quotes.
    const int Unquoted = -1;

    // A value that was read stays a part of the document's text until its own text is asked for. The length alone
    // distinguishes these, so that a single write makes the change and other threads may read at the same time.
    string _text = "";
    int _begin, _length;

    public JSONData(string? text) => Set(text ?? "", quoted: true);

    public JSONData(int value) => AsInt = value;

    public JSONData(long value) => AsLong = value;

    public JSONData(float value) => AsFloat = value;

    public JSONData(double value) => AsDouble = value;

    public JSONData(bool value) => AsBool = value;

    internal JSONData(string text, bool quoted) => Set(text, quoted);

    internal JSONData(string document, int begin, int length)
    {
        _text = document;
        _begin = begin;
        _length = length;
    }

    public override bool quote => _begin != Unquoted;

    public override string Value
    {
        get => _text.Length == _length ? _text : _text = _text.Substring(_begin, _length);
        set => Set(value ?? "", quote);
    }

    internal override ReadOnlySpan<char> Text
    {
        get
        {
            var text = _text;
            return text.Length == _length ? text : text.AsSpan(_begin, _length);
        }
    }

    public override int AsInt { set => Set(value.ToString(culture), quoted: false); }

    public override uint AsUInt { set => Set(value.ToString(culture), quote); }

    public override long AsLong { set => Set(value.ToString(culture), quoted: false); }

    /// <summary>The value as a float. Writing keeps seven digits.</summary>
    public override float AsFloat { set => Set(value.ToString("G7", culture), quoted: !float.IsFinite(value)); }

    /// <summary>The value as a double. Writing keeps fifteen digits.</summary>
    public override double AsDouble { set => Set(value.ToString("G15", culture), quoted: !double.IsFinite(value)); }

    public override bool AsBool { set => Set(value ? "true" : "false", quoted: false); }

    public override DateTime AsDateTime { set => Set(JsonDate.Write(value), quoted: true); }

    public override object? As(Type type) => JsonConversions.Convert(JsonConversions.Current.FromValue, this, type);

    /// <summary>Adds a type that <see cref="As"/> can convert to. Throws when the type is known already.</summary>
    public static void AddTypeCastingStrategy(Type type, Func<JSONData, object?> convert) =>
        JsonConversions.Current.FromValue.Add(type, convert);

    /// <summary>The text with escapes, without quotes.</summary>
    public override string ToString() => JsonWriter.Escape(Text);

    public override string ToString(string prefix) => JsonWriter.Write(this, prefix);

    void Set(string text, bool quoted)
    {
        _text = text;
        _length = text.Length;
        _begin = quoted ? 0 : Unquoted;
    }
}
