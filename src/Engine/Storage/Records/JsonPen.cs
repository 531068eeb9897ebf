using System.Buffers;
using System.Globalization;
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Writes JSON into a buffer that is lent from a pool. Numbers have a point in every culture and read back equal.
/// </summary>
sealed class JsonPen(bool indented) : IDisposable
{
    const int Indent = 4, MostDepth = 64;

    char[] _text = ArrayPool<char>.Shared.Rent(1024);
    int _length, _depth;
    bool _isFirst = true;

    public override string ToString() => new(_text, 0, _length);

    public void Dispose() => ArrayPool<char>.Shared.Return(_text);

    internal void Open(char bracket)
    {
        if (++_depth > MostDepth) throw new InvalidOperationException("A record nests too deep: it may hold itself");
        Put(bracket);
        _isFirst = true;
    }

    internal void Close(char bracket)
    {
        _depth--;
        if (!_isFirst) NewLine();
        Put(bracket);
        _isFirst = false;
    }

    /// <summary>Begins the next element of a list or member of an object.</summary>
    internal void Next()
    {
        if (!_isFirst) Put(',');
        _isFirst = false;
        NewLine();
    }

    /// <summary>Begins a member by its quoted name.</summary>
    internal void Name(string quoted)
    {
        Next();
        Word(quoted);
        Put(':');
        if (indented) Put(' ');
    }

    internal static string Quote(string text)
    {
        using var pen = new JsonPen(indented: false);
        pen.Text(text);
        return pen.ToString();
    }

    internal void Word(string word)
    {
        word.CopyTo(Room(word.Length));
        _length += word.Length;
    }

    internal void Number<T>(T number) where T : ISpanFormattable
    {
        int written;
        while (!number.TryFormat(Room(32), out written, default, CultureInfo.InvariantCulture)) Room(_text.Length);
        _length += written;
    }

    /// <summary>A float that says so: "2" would read back as a whole number.</summary>
    internal void Fraction(float number)
    {
        var begun = _length;
        Number(number);
        if (!_text.AsSpan(begun, _length - begun).ContainsAnyExcept("-0123456789")) Word(".0");
    }

    internal void Text(string text)
    {
        Put('"');
        var rest = text.AsSpan();
        while (rest.Length > 0)
        {
            var plain = 0;
            while (plain < rest.Length && IsPlain(rest[plain])) plain++;
            rest[..plain].CopyTo(Room(plain));
            _length += plain;
            if (plain == rest.Length) break;
            plain += Escape(rest[plain..]);
            rest = rest[plain..];
        }
        Put('"');
    }

    static bool IsPlain(char c) => c >= ' ' && c != '"' && c != '\\' && !char.IsSurrogate(c);

    /// <summary>Returns how many characters it took. Half a surrogate pair would not survive a file, so it is spelled out.</summary>
    int Escape(ReadOnlySpan<char> text)
    {
        var c = text[0];
        if (char.IsHighSurrogate(c) && text.Length > 1 && char.IsLowSurrogate(text[1]))
        {
            Put(c);
            Put(text[1]);
            return 2;
        }
        var letter = c switch { '"' => '"', '\\' => '\\', '\n' => 'n', '\r' => 'r', '\t' => 't', '\b' => 'b', '\f' => 'f', _ => 'u' };
        Put('\\');
        Put(letter);
        if (letter == 'u')
        {
            ((int)c).TryFormat(Room(4), out var written, "x4", CultureInfo.InvariantCulture);
            _length += written;
        }
        return 1;
    }

    void NewLine()
    {
        if (!indented) return;
        Put('\n');
        Room(_depth * Indent)[..(_depth * Indent)].Fill(' ');
        _length += _depth * Indent;
    }

    void Put(char c)
    {
        Room(1)[0] = c;
        _length++;
    }

    Span<char> Room(int length)
    {
        if (_length + length > _text.Length)
        {
            var larger = ArrayPool<char>.Shared.Rent(Math.Max(_text.Length * 2, _length + length));
            _text.AsSpan(0, _length).CopyTo(larger);
            ArrayPool<char>.Shared.Return(_text);
            _text = larger;
        }
        return _text.AsSpan(_length);
    }
}
