using System.Collections;
using System.Numerics;

namespace Spindrift.Core;

/// <summary>An object: nodes by key, in the order in which they were added. A node added after a removal takes the free place.</summary>
public sealed class JSONClass : JSONNode, IEnumerable<KeyValuePair<string, JSONNode>>
{
    /// <summary>
    /// MostWithoutTable: up to this size searching the keys is faster than a table.
    /// MostLookedThrough: larger objects are not searched for repeated keys.
    /// </summary>
    const int MostWithoutTable = 32, MostLookedThrough = 1000;

    Member[] _members;

    /// <summary>The number of places used so far, including free ones.</summary>
    int _end;
    Stack<int>? _freed;
    Dictionary<string, int>? _places;

    public JSONClass() => _members = [];

    /// <summary>Makes an object of members. If a key is repeated, the last value counts, at the place of the first.</summary>
    internal JSONClass(ReadOnlySpan<Member> members)
    {
        _members = members.ToArray();
        if (!HoldTwice(members))
        {
            _end = members.Length;
            return;
        }
        foreach (ref readonly var member in members) this[member.Key!] = member.Value;
    }

    /// <summary>The members in order, with free places in between.</summary>
    internal ReadOnlySpan<Member> Members => _members.AsSpan(0, _end);

    public override int Count => _end - (_freed?.Count ?? 0);

    public override IEnumerable<JSONNode> Childs
    {
        get
        {
            foreach (var (_, value) in this) yield return value;
        }
    }

    /// <summary>The keys, including later changes when enumerated again.</summary>
    public IEnumerable<string> getKeys
    {
        get
        {
            foreach (var (key, _) in this) yield return key;
        }
    }

    /// <summary>The member at an index.</summary>
    public override JSONNode this[int index]
    {
        get => PlaceAt(index) is >= 0 and var place ? _members[place].Value : null!;
        set
        {
            if (PlaceAt(index) is >= 0 and var place) _members[place].Value = value;
        }
    }

    public override JSONNode this[string key]
    {
        get => Find(key) is >= 0 and var place ? _members[place].Value : new JSONLazyCreator(this, key);
        set
        {
            if (Find(key) is >= 0 and var known)
            {
                _members[known].Value = value;
                return;
            }
            if (_freed is null || !_freed.TryPop(out var place)) place = _end++;
            if (place == _members.Length) Array.Resize(ref _members, Math.Max(4, 2 * place));
            _members[place] = new Member(key, value);
            _places?.Add(key, place);
        }
    }

    /// <summary>Key and value of the member at an index, or null for both.</summary>
    public KeyValuePair<string?, JSONNode?> NodeAt(int index) =>
        PlaceAt(index) is >= 0 and var place ? new(_members[place].Key, _members[place].Value) : default;

    public override void Add(string? key, JSONNode item) => this[string.IsNullOrEmpty(key) ? Guid.NewGuid().ToString() : key] = item;

    public override void include(JSONNode source)
    {
        if (source is not JSONClass other) return;
        foreach (var (key, value) in other) Add(key, value);
    }

    public override bool ContainsKey(string key) => Find(key) >= 0;

    public override JSONNode? Remove(string key) => Free(Find(key));

    public override JSONNode? Remove(int index) => Free(PlaceAt(index));

    public override JSONNode? Remove(JSONNode node)
    {
        foreach (var (key, value) in this)
            if (ReferenceEquals(value, node)) return new JSONData(key);
        return null;
    }

    public void Clear()
    {
        _members = [];
        _end = 0;
        _freed = null;
        _places = null;
    }

    public override string ToString() => JsonWriter.Write(this, null);

    public override string ToString(string prefix) => JsonWriter.Write(this, prefix);

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<KeyValuePair<string, JSONNode>> IEnumerable<KeyValuePair<string, JSONNode>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Whether a key may be repeated. Large objects are not searched and always count as such.</summary>
    static bool HoldTwice(ReadOnlySpan<Member> members)
    {
        if (members.Length > MostLookedThrough) return true;
        Span<short> seen = stackalloc short[(int)BitOperations.RoundUpToPowerOf2((uint)(2 * members.Length + 1))];
        for (short i = 0; i < members.Length; i++)
        {
            var place = JsonReader.SignOf(members[i].Key);
            for (; seen[place &= seen.Length - 1] > 0; place++)
                if (members[seen[place] - 1].Key == members[i].Key) return true;
            seen[place] = (short)(i + 1);
        }
        return false;
    }

    JSONNode? Free(int place)
    {
        if (place < 0) return null;
        var (key, value) = _members[place];
        _members[place] = default;
        (_freed ??= []).Push(place);
        _places?.Remove(key!);
        return value;
    }

    int Find(string key)
    {
        ArgumentNullException.ThrowIfNull(key);
        if (_end > MostWithoutTable) _places ??= MakeTable();
        if (_places != null) return _places.TryGetValue(key, out var place) ? place : -1;
        var members = _members;
        for (var i = 0; i < _end; i++)
            if (members[i].Key == key) return i;
        return -1;
    }

    Dictionary<string, int> MakeTable()
    {
        var places = new Dictionary<string, int>(_members.Length);
        for (var i = 0; i < _end; i++)
            if (_members[i].Key is { } key) places.Add(key, i);
        return places;
    }

    int PlaceAt(int index)
    {
        if ((uint)index >= (uint)Count) return -1;
        if (_end == Count) return index;
        var place = -1;
        while (index >= 0)
            if (_members[++place].Key != null) index--;
        return place;
    }

    /// <summary>A place in the object. A free one has no key.</summary>
    internal record struct Member(string? Key, JSONNode Value);

    /// <summary>Enumerates the members, which may change meanwhile.</summary>
    public struct Enumerator(JSONClass owner) : IEnumerator<KeyValuePair<string, JSONNode>>
    {
        int _place = -1;

        public readonly KeyValuePair<string, JSONNode> Current => new(owner._members[_place].Key!, owner._members[_place].Value);

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            while (++_place < owner._end)
                if (owner._members[_place].Key != null) return true;
            return false;
        }

        public void Reset() => _place = -1;

        public readonly void Dispose() { }
    }
}
