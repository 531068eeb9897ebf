/*
 * Walks through a JSON text with one position that only moves forward, and leaves it to the caller
 * to say what should come next. For an object or array, call Open, then Next until it returns
 * false, and read one whole member or element after each true. Skip does the same for values that
 * nobody wants. End comes last and refuses leftover text. The position is part of the struct, so
 * helpers must take it by reference; a copy would advance alone.
 */
using System.Globalization;

namespace Spindrift.Engine;

/// <summary>Reads JSON from front to back. Throws <see cref="FormatException"/> with the place where a text is broken.</summary>
ref struct JsonEye(ReadOnlySpan<char> text)
{
    /// <summary>Nothing that the game writes nests deeper; a hostile text must not exhaust the stack.</summary>
    const int MostDepth = 64;

    readonly ReadOnlySpan<char> _text = text;
    int _at, _depth;

    /// <summary>The first character of the next value, or 0 at the end of the text.</summary>
    internal char Peek()
    {
        while (_at < _text.Length && _text[_at] is ' ' or '\n' or '\r' or '\t') _at++;
        return _at < _text.Length ? _text[_at] : '\0';
    }

    internal void End()
    {
        // Peek also gives 0 for a real zero character in the text, so the position decides whether
        // this is the end.
        if (Peek() != '\0' || _at < _text.Length) throw Broken("more after the end");
    }

    internal void Open(char bracket)
    {
        Expect(bracket);
        // Only Next lowers the depth again, at the closing bracket. 64 open brackets pass, the
        // 65th throws.
        if (++_depth > MostDepth) throw Broken("it nests too deep");
    }

    /// <summary>Goes to the next member or element, or past the closing bracket, which ends the loop.</summary>
    internal bool Next(char closing, ref bool isFirst)
    {
        // The caller sets isFirst to true once per container. In [1,2] the first call takes
        // nothing, the second takes the comma, the third takes the bracket and returns false.
        // After a trailing comma it returns true, and reading the value then fails.
        if (Peek() == closing)
        {
            _at++;
            _depth--;
            return false;
        }
        if (!isFirst) Expect(',');
        isFirst = false;
        return true;
    }

    internal ReadOnlySpan<char> Name()
    {
        var name = Text();
        Expect(':');
        return name;
    }

    internal ReadOnlySpan<char> Text()
    {
        Expect('"');
        var rest = _text[_at..];
        var end = rest.IndexOfAny('"', '\\');
        if (end < 0) throw Broken("a text does not end");
        // The position still stands just behind the opening quote, so Unescape starts over from
        // there. Without a backslash the result is a slice of the text, with no copy.
        if (rest[end] == '\\') return Unescape();
        _at += end + 1;
        return rest[..end];
    }

    /// <summary>What stands where a number, true, false or null belongs. Whoever cannot read it lets it be checked.</summary>
    internal ReadOnlySpan<char> Word()
    {
        Peek();
        var begun = _at;
        while (_at < _text.Length && (char.IsAsciiLetterOrDigit(_text[_at]) || _text[_at] is '+' or '-' or '.')) _at++;
        if (_at == begun) throw Broken("a value is missing");
        return _text[begun.._at];
    }

    internal readonly void Check(ReadOnlySpan<char> word)
    {
        if (word is not ("true" or "false" or "null") && !double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out _))
            throw Broken($"\"{word}\" is no value");
    }

    /// <summary>
    /// Calls itself for nested values; the limit in Open bounds how deep that goes.
    /// </summary>
    internal void Skip()
    {
        var isFirst = true;
        switch (Peek())
        {
            case '{':
                Open('{');
                while (Next('}', ref isFirst))
                {
                    Name();
                    Skip();
                }
                break;
            case '[':
                Open('[');
                while (Next(']', ref isFirst)) Skip();
                break;
            case '"':
                Text();
                break;
            default:
                Check(Word());
                break;
        }
    }

    internal readonly FormatException Broken(string why) => new($"Broken JSON at character {_at}: {why}");

    string Unescape()
    {
        var clean = new System.Text.StringBuilder();
        while (true)
        {
            var rest = _text[_at..];
            var plain = rest.IndexOfAny('"', '\\');
            // A backslash as the very last character is caught here, since the letter behind it is
            // read below.
            if (plain < 0 || rest[plain] == '\\' && plain + 1 >= rest.Length) throw Broken("a text does not end");
            clean.Append(rest[..plain]);
            _at += plain + 1;
            if (rest[plain] == '"') return clean.ToString();
            var letter = rest[plain + 1];
            _at++;
            clean.Append(letter switch
            {
                '"' or '\\' or '/' => letter,
                'n' => '\n',
                'r' => '\r',
                't' => '\t',
                'b' => '\b',
                'f' => '\f',
                'u' => Code(),
                _ => throw Broken($"\\{letter} means nothing"),
            });
        }
    }

    /// <summary>
    /// Gives one UTF-16 unit: 0041 becomes A. A character outside the basic plane takes two
    /// escapes, whose halves are appended in turn.
    /// </summary>
    char Code()
    {
        var digits = _text.Slice(_at, Math.Min(4, _text.Length - _at));
        if (digits.Length < 4 || !ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
            throw Broken("\\u needs four digits");
        _at += 4;
        return (char)code;
    }

    /// <summary>
    /// Skips white space before the character but none after it, so blanks at the start of a quoted
    /// text are kept.
    /// </summary>
    void Expect(char c)
    {
        if (Peek() != c) throw Broken($"'{c}' is missing");
        _at++;
    }
}
