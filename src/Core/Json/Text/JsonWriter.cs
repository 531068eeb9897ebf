/*
 * Turns a tree of nodes into JSON text, with a stack of levels instead of recursion, so that deep
 * nesting does not use up the call stack. Write puts the root, then calls GoOn for the innermost
 * open node until none is left. PutNode writes a value at once but only opens an object or array,
 * which the next GoOn continues. The Put methods get space from Room and then advance _length.
 * ToString must run before Dispose, which gives the buffers back to the pool.
 */
using System.Buffers;

namespace Spindrift.Core;

/// <summary>Writes nodes as text, nested to any depth, into a pooled buffer.</summary>
sealed class JsonWriter(string? prefix) : IDisposable
{
    /// <summary>The deepest level that is indented further. Without a limit, spaces would take more room than everything else.</summary>
    const int MostIndented = 20;

    /// <summary>
    /// Other control characters pass through unchanged; StrictJson.Write escapes them in the
    /// finished text.
    /// </summary>
    static readonly SearchValues<char> s_escaped = SearchValues.Create("\b\t\n\f\r\"\\");

    char[] _text = ArrayPool<char>.Shared.Rent(4096);
    /// <summary>
    /// Counts only the characters in _text, not those in _full.
    /// </summary>
    int _length;

    /// <summary>Filled buffers, each twice as large as the one before.</summary>
    readonly List<ArraySegment<char>> _full = [];

    /// <summary>The open nodes, and how much of each has been written.</summary>
    Level[] _levels = new Level[8];
    int _depth;

    public override string ToString() => _full.Count == 0 ? new string(_text, 0, _length)
        : string.Create(_full.Sum(part => part.Count) + _length, this, static (all, writer) =>
        {
            foreach (var part in writer._full)
            {
                part.AsSpan().CopyTo(all);
                all = all[part.Count..];
            }
            writer._text.AsSpan(0, writer._length).CopyTo(all);
        });

    /// <summary>
    /// Must run only once per writer, since a second call would return the same arrays to the pool
    /// again.
    /// </summary>
    public void Dispose()
    {
        foreach (var part in _full) ArrayPool<char>.Shared.Return(part.Array!);
        ArrayPool<char>.Shared.Return(_text);
    }

    /// <summary>Writes a node, compact without a prefix and indented with one.</summary>
    internal static string Write(JSONNode node, string? prefix)
    {
        using var writer = new JsonWriter(prefix);
        writer.PutNode(node);
        while (writer._depth > 0) writer.GoOn(ref writer._levels[writer._depth - 1]);
        return writer.ToString();
    }

    internal static string Escape(ReadOnlySpan<char> text)
    {
        if (!text.ContainsAny(s_escaped)) return text.ToString();
        using var writer = new JsonWriter(null);
        writer.PutEscaped(text);
        return writer.ToString();
    }

    /// <summary>Writes the members of the innermost node up to the next nested one, or to its end.</summary>
    void GoOn(ref Level level)
    {
        var depth = _depth;
        if (level.Node is JSONClass o)
        {
            var members = o.Members;
            while (level.Place < members.Length)
            {
                var (key, value) = members[level.Place++];
                // A slot without a key is passed before Separate is called, so it leaves no stray
                // comma.
                if (key is null) continue;
                Separate(ref level);
                PutQuoted(key);
                if (prefix is null) Put(':');
                else Put(" : ");
                PutNode(value);
                // A nested node was opened and must be written before the next member. PutNode may
                // also have replaced the array of levels, so level can refer to the old one and
                // must not be used after this. Its Place and HasBegun were set before the call, so
                // the resize copied them.
                if (_depth > depth) return;
            }
            End("}", "}");
        }
        else
        {
            var items = level.Node.AsArray!;
            while (level.Place < items.Count)
            {
                Separate(ref level);
                PutNode(items[level.Place++]);
                if (_depth > depth) return;
            }
            End(" ]", "]");
        }
    }

    void PutNode(JSONNode? node)
    {
        if (node is JSONData data)
        {
            // The indented form puts quotes around every value, even one whose quote is false, so
            // the number 5 becomes "5".
            if (data.quote || prefix != null) PutQuoted(data.Text);
            else PutEscaped(data.Text);
        }
        else if (node is JSONClass or JSONArray)
        {
            if (_depth == _levels.Length) Array.Resize(ref _levels, 2 * _depth);
            _levels[_depth++] = new Level { Node = node };
            Put(node is JSONClass ? "{" : "[ ");
        }
        else
        {
            Put("null");
        }
    }

    void Separate(ref Level level)
    {
        if (level.HasBegun) Put(',', ' ');
        level.HasBegun = true;
        if (prefix != null) NewLine();
    }

    void End(string compact, string indented)
    {
        // Lowered before the new line, so that the bracket lines up with the line its node began
        // on: members at depth 2 have 6 blanks, their closing bracket 3.
        _depth--;
        if (prefix != null) NewLine();
        Put(prefix is null ? compact : indented);
    }

    void NewLine()
    {
        Put("\n");
        Put(prefix);
        var blanks = 3 * Math.Min(_depth, MostIndented);
        Room(blanks)[..blanks].Fill(' ');
        _length += blanks;
    }

    void PutQuoted(ReadOnlySpan<char> text)
    {
        var room = Room(text.Length + 2);
        room[0] = '"';
        _length++;
        if (text.ContainsAny(s_escaped))
        {
            PutEscaped(text);
            // PutEscaped may have moved on to another buffer, so the earlier room can no longer be
            // used.
            room = Room(1);
            room[0] = '"';
            _length++;
            return;
        }
        text.CopyTo(room[1..]);
        room[text.Length + 1] = '"';
        _length += text.Length + 1;
    }

    void PutEscaped(ReadOnlySpan<char> text)
    {
        while (true)
        {
            var plain = text.IndexOfAny(s_escaped);
            Put(plain < 0 ? text : text[..plain]);
            if (plain < 0) return;
            var c = text[plain];
            Put('\\', c switch { '\b' => 'b', '\t' => 't', '\n' => 'n', '\f' => 'f', '\r' => 'r', _ => c });
            text = text[(plain + 1)..];
        }
    }

    void Put(char c)
    {
        Room(1)[0] = c;
        _length++;
    }

    void Put(char a, char b)
    {
        var room = Room(2);
        room[0] = a;
        room[1] = b;
        _length += 2;
    }

    void Put(ReadOnlySpan<char> text)
    {
        text.CopyTo(Room(text.Length));
        _length += text.Length;
    }

    Span<char> Room(int length)
    {
        // The request must fit in one piece, so a buffer without enough space is set aside rather
        // than copied. With 4090 of 4096 characters used and 10 wanted, the 4090 go to _full, the
        // last 6 places stay unused and the next buffer holds at least 8192.
        if (_length + length > _text.Length)
        {
            _full.Add(new ArraySegment<char>(_text, 0, _length));
            _text = ArrayPool<char>.Shared.Rent(Math.Max(2 * _text.Length, length));
            _length = 0;
        }
        return _text.AsSpan(_length);
    }

    /// <summary>
    /// Place is the index of the next slot to look at, not the number of members written, because
    /// slots may be skipped; HasBegun therefore decides about the comma. Pass a level by reference,
    /// since progress made on a copy would be lost.
    /// </summary>
    struct Level
    {
        internal JSONNode Node;
        internal int Place;
        internal bool HasBegun;
    }
}
