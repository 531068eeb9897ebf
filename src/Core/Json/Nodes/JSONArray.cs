using System.Collections;
using System.Runtime.InteropServices;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>An array of nodes. Writing to an index outside of it adds the node at the end.</summary>
public sealed class JSONArray : JSONNode, IEnumerable<JSONNode>
{
    readonly List<JSONNode> _items;

    public JSONArray() => _items = [];

    internal JSONArray(ReadOnlySpan<JSONClass.Member> items)
    {
        _items = new List<JSONNode>(items.Length);
        CollectionsMarshal.SetCount(_items, items.Length);
        var nodes = CollectionsMarshal.AsSpan(_items);
        for (var i = 0; i < nodes.Length; i++) nodes[i] = items[i].Value;
    }

    public override int Count => _items.Count;

    public override IEnumerable<JSONNode> Childs => _items;

    public override JSONNode this[int index]
    {
        get => Holds(index) ? _items[index] : new JSONLazyCreator(this, null);
        set
        {
            if (Holds(index)) _items[index] = value;
            else _items.Add(value);
        }
    }

    // An array has no keys, so a new value is added at the end.
    public override JSONNode this[string key]
    {
        get => new JSONLazyCreator(this, null);
        set => _items.Add(value);
    }

    public override void Add(string? key, JSONNode item) => _items.Add(item);

    public override void Add(JSONNode item) => _items.Add(item);

    public override void include(JSONNode source) => _items.Add(source);

    public override JSONNode? Remove(int index)
    {
        if (!Holds(index)) return null;
        var item = _items[index];
        _items.RemoveAt(index);
        return item;
    }

    public override JSONNode? Remove(JSONNode node)
    {
        var i = _items.FindIndex(item => ReferenceEquals(item, node));
        if (i >= 0) _items.RemoveAt(i);
        return node;
    }

    /// <summary>Converts the array to a sequence, list or array of plain values.</summary>
    public override object? As(Type type) => JsonConversions.Convert(JsonConversions.Current.FromArray, this, type);

    /// <summary>Adds a type that <see cref="As"/> can convert to. Throws when the type is known already.</summary>
    public static void AddTypeCastingStrategy(Type type, Func<JSONArray, object?> convert) =>
        JsonConversions.Current.FromArray.Add(type, convert);

    public static void AddOrUpdateTypeCastingStrategy(Type type, Func<JSONArray, object?> convert) =>
        JsonConversions.Current.FromArray[type] = convert;

    public static List<T>? jsonArrayToList<T>(JSONArray array) => jsonArrayToArray<T>(array) is { } items ? [.. items] : null;

    /// <summary>Converts all items. Logs a warning and returns null when one cannot be converted.</summary>
    public static T[]? jsonArrayToArray<T>(JSONArray array)
    {
        var items = new T[array.Count];
        for (var i = 0; i < items.Length; i++)
        {
            if (array[i]?.As(typeof(T)) is not T item)
            {
                Log.Warning($"JSONArray values are not {typeof(T).Name}!");
                return null;
            }
            items[i] = item;
        }
        return items;
    }

    public override string ToString() => JsonWriter.Write(this, null);

    public override string ToString(string prefix) => JsonWriter.Write(this, prefix);

    public List<JSONNode>.Enumerator GetEnumerator() => _items.GetEnumerator();

    IEnumerator<JSONNode> IEnumerable<JSONNode>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    bool Holds(int index) => (uint)index < (uint)_items.Count;
}
