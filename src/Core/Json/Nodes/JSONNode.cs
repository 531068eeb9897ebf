using System.Globalization;

namespace Spindrift.Core;

/// <summary>
/// A part of a JSON document: an object, an array, a value or the placeholder of something missing. A node of exactly
/// this class is empty. Reading never fails: what is missing or cannot be read gives 0, false, "" or the smallest date.
/// A missing member reads as a placeholder that equals null, yet creates the member when something is written to it or
/// read from it as a value. A node may be part of several trees. Only one thread at a time may use a tree.
/// </summary>
public class JSONNode
{
    /// <summary>The culture for numbers, which have a decimal point in every country.</summary>
    public static readonly CultureInfo culture = StringTools.culture;

    public virtual int Count => 0;

    /// <summary>Whether the value is written with quotes.</summary>
    public virtual bool quote => false;

    /// <summary>The text of a value; "" for other nodes.</summary>
    public virtual string Value { get => ""; set { } }

    /// <summary>The text from which numbers, booleans and dates are read.</summary>
    internal virtual ReadOnlySpan<char> Text => default;

    public virtual IEnumerable<JSONNode> Childs => [];

    /// <summary>The node at an index. Outside the range an object gives null, an array a placeholder.</summary>
    public virtual JSONNode this[int index] { get => null!; set { } }

    public virtual JSONNode this[string key] { get => null!; set { } }

    /// <summary>Adds a node. In an object, a missing key is replaced by a random one.</summary>
    public virtual void Add(string? key, JSONNode item) { }

    public virtual void Add(JSONNode item) => Add("", item);

    /// <summary>Adds the members of another object, which replace existing ones. An array adds the whole source as one item.</summary>
    public virtual void include(JSONNode source) { }

    public virtual bool ContainsKey(string key) => false;

    /// <summary>Removes a member and returns it.</summary>
    public virtual JSONNode? Remove(string key) => null;

    public virtual JSONNode? Remove(int index) => null;

    /// <summary>Removes a node from an array. An object keeps it and returns its key.</summary>
    public virtual JSONNode? Remove(JSONNode node) => node;

    public virtual int AsInt { get => int.TryParse(Text, NumberStyles.Integer, culture, out var number) ? number : 0; set { } }

    public virtual uint AsUInt { get => uint.TryParse(Text, NumberStyles.Integer, culture, out var number) ? number : 0; set { } }

    public virtual long AsLong { get => long.TryParse(Text, NumberStyles.Integer, culture, out var number) ? number : 0; set { } }

    public virtual float AsFloat
    {
        get => float.TryParse(Text, NumberStyles.Float, culture, out var number) && float.IsFinite(number) ? number : 0;
        set { }
    }

    public virtual double AsDouble
    {
        get => double.TryParse(Text, NumberStyles.Float, culture, out var number) && double.IsFinite(number) ? number : 0;
        set { }
    }

    /// <summary>The value as a boolean. Whole numbers other than 0 are true as well.</summary>
    public virtual bool AsBool { get => bool.TryParse(Text, out var truth) ? truth : AsInt != 0; set { } }

    /// <summary>The value as a date, stored without a time zone.</summary>
    public virtual DateTime AsDateTime { get => JsonDate.Read(Text); set { } }

    public virtual JSONArray? AsArray => this as JSONArray;

    public virtual JSONClass? AsObject => this as JSONClass;

    /// <summary>
    /// Converts the value to a type that is known only at run time. Logs a warning and returns null when there is no conversion.
    /// </summary>
    public virtual object? As(Type type) => throw new NotImplementedException($"{GetType().Name} has no conversions");

    /// <summary>Sets a missing member to a value of a type that is known only at run time.</summary>
    public virtual void SetAs(Type type, object value) => throw new NotImplementedException($"{GetType().Name} has no conversions");

    /// <summary>A member as a number, or the default if the member is missing.</summary>
    public int GetInt(string key, int defaultValue) => ContainsKey(key) ? this[key].AsInt : defaultValue;

    public float GetFloat(string key, float defaultValue) => ContainsKey(key) ? this[key].AsFloat : defaultValue;

    /// <summary>
    /// Reads a document. A text without brackets gives null; one that cannot be read throws <see cref="FormatException"/>.
    /// </summary>
    public static JSONNode? Parse(string? text) => text is null ? new JSONNode() : JsonReader.Read(text);

    /// <summary>Compact JSON. For a value, its text with escapes but without quotes.</summary>
    public override string ToString() => nameof(JSONNode);

    /// <summary>Indented JSON. Every line after the first also begins with the prefix.</summary>
    public virtual string ToString(string prefix) => nameof(JSONNode);

    public static implicit operator JSONNode(string? text) => new JSONData(text);

    /// <summary>The text of a node, or null for a missing one, which is not created.</summary>
    public static implicit operator string?(JSONNode? node) => node == null ? null : node.Value;

    /// <summary>Whether both are the same node. A placeholder equals null.</summary>
    public static bool operator ==(JSONNode? node, object? other) =>
        ReferenceEquals(node, other) || other is null && node is JSONLazyCreator;

    public static bool operator !=(JSONNode? node, object? other) => !(node == other);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => base.GetHashCode();
}
