namespace Spindrift.Core;

/// <summary>
/// Stands for a missing node and equals null. The first write to it, or the first reading as a value, puts a real
/// node in its place. This works once: afterwards it can still be read, but writing needs the node from the tree.
/// </summary>
public sealed class JSONLazyCreator : JSONNode
{
    readonly JSONNode _parent;

    /// <summary>The key of the missing member; null for an item of an array.</summary>
    readonly string? _key;
    JSONNode? _made;

    internal JSONLazyCreator(JSONNode parent, string? key)
    {
        _parent = parent;
        _key = key;
    }

    public override string Value { get => Read(new JSONData("")).Value; set => Make(new JSONData(value)); }

    public override JSONNode this[int index]
    {
        get => new JSONLazyCreator(this, null);
        set => Add(value);
    }

    public override JSONNode this[string key]
    {
        get => new JSONLazyCreator(this, key);
        set => Make(new JSONClass { [key] = value });
    }

    public override int AsInt { get => Read(new JSONData(0)).AsInt; set => Make(new JSONData(value)); }

    public override uint AsUInt { get => Read(new JSONData("")).AsUInt; set => Make(new JSONData("") { AsUInt = value }); }

    public override long AsLong { get => Read(new JSONData(0)).AsLong; set => Make(new JSONData(value)); }

    public override float AsFloat { get => Read(new JSONData(0)).AsFloat; set => Make(new JSONData(value)); }

    public override double AsDouble { get => Read(new JSONData(0)).AsDouble; set => Make(new JSONData(value)); }

    public override bool AsBool { get => Read(new JSONData(false)).AsBool; set => Make(new JSONData(value)); }

    public override DateTime AsDateTime { get => Read(new JSONData("")).AsDateTime; set => Make(new JSONData("") { AsDateTime = value }); }

    public override JSONArray? AsArray => Read(new JSONArray()).AsArray;

    public override JSONClass? AsObject => Read(new JSONClass()).AsObject;

    public override void Add(string? key, JSONNode item)
    {
        var made = new JSONClass();
        made.Add(key, item);
        Make(made);
    }

    public override void Add(JSONNode item) => Make(new JSONArray { item });

    public override void SetAs(Type type, object value)
    {
        var conversions = JsonConversions.Current.ToNode;
        for (var i = 0; i < conversions.Count; i++)
        {
            var (known, convert) = conversions.GetAt(i);
            if (!known.IsAssignableFrom(type)) continue;
            Make(convert(value));
            return;
        }
        JsonConversions.WarnOfUnknown(type);
    }

    /// <summary>
    /// Adds a type, with all types derived from it, that <see cref="SetAs"/> can convert. Throws when the type itself is known already.
    /// </summary>
    public static void AddJsonConverter(Type type, Func<object, JSONNode> convert) => JsonConversions.Current.ToNode.Add(type, convert);

    public static void AddOrUpdateJsonConverter(Type type, Func<object, JSONNode> convert) =>
        JsonConversions.Current.ToNode[type] = convert;

    public static JSONArray listToJsonArray<T>(IEnumerable<T> items)
    {
        var array = new JSONArray();
        foreach (var item in items) array[-1].SetAs(typeof(T), item!);
        return array;
    }

    public override string ToString() => "";

    public override string ToString(string prefix) => "";

    public override bool Equals(object? other) => other is null || ReferenceEquals(this, other);

    public override int GetHashCode() => base.GetHashCode();

    /// <summary>Whether neither this placeholder nor one above it has been replaced by a real node.</summary>
    bool IsOpen => _made is null && (_parent is not JSONLazyCreator parent || parent.IsOpen);

    JSONNode? Found =>
        _made ?? (_key != null && _parent is JSONLazyCreator { Found: { } parent } && parent.ContainsKey(_key) ? parent[_key] : null);

    JSONNode Read(JSONNode fresh) => IsOpen ? Make(fresh) : Found ?? fresh;

    JSONNode Make(JSONNode node)
    {
        if (!IsOpen) throw new InvalidOperationException($"The placeholder of \"{_key}\" was filled before: read it from its parent again");
        if (_key is null) _parent.Add(node);
        else _parent[_key] = node;
        return _made = node;
    }
}
