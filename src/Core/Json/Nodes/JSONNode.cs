using System.Globalization;

namespace Spindrift.Core;

/// <summary>
/// A part of a JSON document: an object, an array, a value or the placeholder of something missing. A node of this very class is
/// empty. Reading never fails: what is missing or cannot be read gives 0, false, "" or the smallest date. A missing member reads as
/// a placeholder that equals null, yet creates the member when something is written to it or read from it as a value.
/// Nodes may be part of several trees. One thread at a time uses a tree.
/// </summary>
public partial class JSONNode
{
    /// <summary>Numbers have a point in every country.</summary>
    public static readonly CultureInfo culture = StringTools.culture;

    public virtual int Count => 0;

    /// <summary>Whether the value stands between quotes when it is written.</summary>
    public virtual bool quote => false;

    /// <summary>The text of a value, "" for anything else.</summary>
    public virtual string Value { get => ""; set { } }

    /// <summary>What numbers, truths and dates are read from.</summary>
    internal virtual ReadOnlySpan<char> Text => default;

    public virtual IEnumerable<JSONNode> Childs => [];

    /// <summary>Null for a place that an object does not have, a placeholder for one that an array does not have.</summary>
    public virtual JSONNode this[int index] { get => null!; set { } }

    public virtual JSONNode this[string key] { get => null!; set { } }

    /// <summary>To an object without a key, it comes under a random one.</summary>
    public virtual void Add(string? key, JSONNode item) { }

    public virtual void Add(JSONNode item) => Add("", item);

    /// <summary>Takes over the members of another object, which win; an array takes the whole source as one item.</summary>
    public virtual void include(JSONNode source) { }

    public virtual bool ContainsKey(string key) => false;

    /// <summary>Returns what was removed.</summary>
    public virtual JSONNode? Remove(string key) => null;

    public virtual JSONNode? Remove(int index) => null;

    /// <summary>An array loses the node. An object keeps it and tells its key.</summary>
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

    /// <summary>Whole numbers other than 0 are true as well.</summary>
    public virtual bool AsBool { get => bool.TryParse(Text, out var truth) ? truth : AsInt != 0; set { } }

    /// <summary>Stored without a time zone.</summary>
    public virtual DateTime AsDateTime { get => JsonDate.Read(Text); set { } }

    public virtual JSONArray? AsArray => this as JSONArray;

    public virtual JSONClass? AsObject => this as JSONClass;

    /// <summary>The value as a type that is known only at run time; null, with a warning, when there is no conversion.</summary>
    public virtual object? As(Type type) => throw new NotImplementedException($"{GetType().Name} has no conversions");

    /// <summary>Gives a missing member a value of a type that is known only at run time.</summary>
    public virtual void SetAs(Type type, object value) => throw new NotImplementedException($"{GetType().Name} has no conversions");

    /// <summary>The default only when the member is missing.</summary>
    public int GetInt(string key, int defaultValue) => ContainsKey(key) ? this[key].AsInt : defaultValue;

    public float GetFloat(string key, float defaultValue) => ContainsKey(key) ? this[key].AsFloat : defaultValue;

    /// <summary>Null for a text without brackets. A text that cannot be read throws <see cref="FormatException"/>.</summary>
    public static JSONNode? Parse(string? text) => text is null ? new JSONNode() : JsonReader.Read(text);

    /// <summary>Compact JSON; the plain text of a value, escaped but without quotes.</summary>
    public override string ToString() => nameof(JSONNode);

    /// <summary>JSON to be read by people, every line after the first indented by the prefix.</summary>
    public virtual string ToString(string prefix) => nameof(JSONNode);

    public static implicit operator JSONNode(string? text) => new JSONData(text);

    /// <summary>Null when the node is missing; nothing is created.</summary>
    public static implicit operator string?(JSONNode? node) => node == null ? null : node.Value;

    /// <summary>A placeholder equals null. Otherwise a node equals only itself.</summary>
    public static bool operator ==(JSONNode? node, object? other) =>
        ReferenceEquals(node, other) || other is null && node is JSONLazyCreator;

    public static bool operator !=(JSONNode? node, object? other) => !(node == other);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => base.GetHashCode();
}
