/*
 * Turns a tree of nodes into text with a stack of its own, so deep nesting cannot exhaust the call
 * stack. Write puts the root, then calls GoOn for the innermost open level until none is left.
 * GoOn returns as soon as PutNode opens a nested node, and resumes at the stored place once that
 * one has ended. Text gets its space in the pooled buffer from Room, and the caller then advances
 * _length. The result is copied out before Dispose gives the buffer back.
 */
using System.Buffers;

namespace Spindrift.Core;

/// <summary>Writes nodes as text, however deep they nest, into a buffer that is lent from a pool.</summary>
sealed class JsonWriter(string? prefix) : IDisposable
{
    /// <summary>Deeper ones are written below each other, or the blanks would outgrow everything else.</summary>
    const int MostIndented = 20;

    static readonly SearchValues<char> s_escaped = SearchValues.Create("\b\t\n\f\r\"\\");

    char[] _text = ArrayPool<char>.Shared.Rent(4096);
    int _length;

    /// <summary>The open nodes and how far each is written.</summary>
    Level[] _levels = new Level[8];
    int _depth;

    public void Dispose() => ArrayPool<char>.Shared.Return(_text);

    /// <summary>Compact, or indented when there is a prefix.</summary>
    internal static string Write(JSONNode node, string? prefix)
    {
        using var writer = new JsonWriter(prefix);
        writer.PutNode(node);
        while (writer._depth > 0) writer.GoOn(ref writer._levels[writer._depth - 1]);
        return new string(writer._text, 0, writer._length);
    }

    internal static string Escape(ReadOnlySpan<char> text)
    {
        if (!text.ContainsAny(s_escaped)) return text.ToString();
        using var writer = new JsonWriter(null);
        writer.PutEscaped(text);
        return new string(writer._text, 0, writer._length);
    }

    /// <summary>Writes the members of the innermost node up to one that holds others, or to its end.</summary>
    void GoOn(ref Level level)
    {
        var depth = _depth;
        if (level.Node is JSONClass o)
        {
            var members = o.Members;
            while (level.Place < members.Length)
            {
                var (key, value) = members[level.Place++];
                // Free places left by removals have no key; skipping them before Separate avoids a
                // stray comma.
                if (key is null) continue;
                Separate(ref level);
                PutQuoted(key);
                Put(prefix is null ? ":" : " : ");
                PutNode(value);
                // PutNode may have replaced _levels to grow it, so level can point into the old
                // array here. Place and HasBegun are therefore updated before the node is opened,
                // and level is not touched afterwards.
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
            // Indented text quotes every value, so the number 5 becomes "5"; compact text quotes
            // only those marked for it.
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
            // Placeholders for missing nodes end up here too, not only null references.
            Put("null");
        }
    }

    void Separate(ref Level level)
    {
        if (level.HasBegun) Put(", ");
        level.HasBegun = true;
        if (prefix != null) NewLine();
    }

    void End(string compact, string indented)
    {
        // Lowered first, so that the closing bracket is indented like the line that opened its
        // node.
        _depth--;
        if (prefix != null) NewLine();
        Put(prefix is null ? compact : indented);
    }

    void NewLine()
    {
        Put("\n");
        Put(prefix);
        // Depth 2 gives 6 blanks, depth 25 still only 60.
        var blanks = 3 * Math.Min(_depth, MostIndented);
        Room(blanks)[..blanks].Fill(' ');
        _length += blanks;
    }

    void PutQuoted(ReadOnlySpan<char> text)
    {
        Put("\"");
        PutEscaped(text);
        Put("\"");
    }

    void PutEscaped(ReadOnlySpan<char> text)
    {
        while (true)
        {
            // For a"b this puts a, then the escaped quote, and goes round again with b.
            var plain = text.IndexOfAny(s_escaped);
            if (plain < 0)
            {
                Put(text);
                return;
            }
            Put(text[..plain]);
            var c = text[plain];
            var escape = Room(2);
            escape[0] = '\\';
            escape[1] = c switch { '\b' => 'b', '\t' => 't', '\n' => 'n', '\f' => 'f', '\r' => 'r', _ => c };
            _length += 2;
            text = text[(plain + 1)..];
        }
    }

    void Put(ReadOnlySpan<char> text)
    {
        text.CopyTo(Room(text.Length));
        _length += text.Length;
    }

    Span<char> Room(int length)
    {
        if (_length + length > _text.Length)
        {
            // Doubling keeps repeated growth cheap; the needed length wins when one text is longer
            // than that.
            var larger = ArrayPool<char>.Shared.Rent(Math.Max(2 * _text.Length, _length + length));
            _text.AsSpan(0, _length).CopyTo(larger);
            ArrayPool<char>.Shared.Return(_text);
            _text = larger;
        }
        return _text.AsSpan(_length);
    }

    struct Level
    {
        internal JSONNode Node;
        internal int Place;
        internal bool HasBegun;
    }
}
