/*
 * Scans JSON-like text and builds its nodes without recursion. Read(string) borrows the thread's
 * reader, runs the loop in Read() and clears the state in a finally block, so a FormatException
 * leaves nothing behind for the next text. In the loop, pieces of text gather in the current
 * token; a colon makes it the key, a comma or closing bracket makes it a value, and brackets open
 * and close levels. Between steps, _at is the index of the next unread character.
 */
using System.Buffers;
using System.Globalization;

namespace Spindrift.Core;

/// <summary>
/// Turns a text into nodes in one pass. It is lenient: comments are skipped, quotes and commas may
/// be missing, either bracket closes either kind, and every value stays text. Members without a key
/// or with the value null are left out. Each thread has one reader and reuses its buffers.
/// </summary>
sealed partial class JsonReader
{
    /// <summary>
    /// s_ends must hold the characters that have their own case in Read(), since the default case
    /// takes everything up to the next of them as one piece.
    /// </summary>
    static readonly SearchValues<char> s_ends = SearchValues.Create("{}[]:\",\\/ \t\r\n"), s_endsOfQuoted = SearchValues.Create("\"\\\r\n");

    [ThreadStatic] static JsonReader? t_own;

    string _text = "";
    int _at;

    internal static JSONNode? Read(string text)
    {
        var reader = t_own ?? new JsonReader();
        // Stays null during the read. If Forget finds the buffers too large, the reader is not put
        // back and the next read starts with a new one.
        t_own = null;
        try
        {
            reader._text = text;
            reader._at = 0;
            return reader.Read();
        }
        finally
        {
            if (reader.Forget()) t_own = reader;
        }
    }

    JSONNode? Read()
    {
        while (_at < _text.Length)
        {
            switch (_text[_at++])
            {
                case '"':
                    // Lets TakeValue accept "" as a value, which it would otherwise drop for its
                    // length of 0.
                    _isQuoted = true;
                    ReadQuoted();
                    break;
                case ':':
                    _key = KeyOf(Token.Trim());
                    _length = 0;
                    break;
                case ',':
                    TakeValue();
                    break;
                case '{':
                    Open(isObject: true);
                    break;
                case '[':
                    Open(isObject: false);
                    break;
                case '}' or ']':
                    Close();
                    break;
                // Blanks do not end a token, so 1 2 without quotes is read as 12.
                case ' ' or '\t' or '\r' or '\n':
                    break;
                case '\\':
                    _at++;
                    break;
                case '/':
                    ReadSlash();
                    break;
                default:
                    var begin = _at - 1;
                    var length = _text.AsSpan(_at).IndexOfAny(s_ends);
                    _at = length < 0 ? _text.Length : _at + length;
                    Append(begin, _at - begin);
                    break;
            }
        }
        // If the text ends inside open nodes, the result is the innermost one with the values
        // finished so far: {"a":[1,2 gives an array with only 1, as nothing ended the 2.
        return _depth > 0 ? MakeInnermost() : _closed;
    }

    /// <summary>Reads up to the closing quotes. Line breaks in between are dropped.</summary>
    void ReadQuoted()
    {
        while (true)
        {
            var length = _text.AsSpan(_at).IndexOfAny(s_endsOfQuoted);
            if (length < 0) throw new FormatException("JSON Parse: Quotation marks seems to be messed up.");
            Append(_at, length);
            _at += length + 1;
            var end = _text[_at - 1];
            if (end == '"') return;
            if (end == '\\') ReadEscape();
        }
    }

    void ReadEscape()
    {
        Expect(1);
        var letter = _text[_at++];
        if (letter != 'u')
        {
            Append(letter switch { 'b' => '\b', 'f' => '\f', 'n' => '\n', 'r' => '\r', 't' => '\t', _ => letter });
            return;
        }
        Expect(4);
        // Four characters that are not a hexadecimal number add nothing, but are still passed.
        if (ushort.TryParse(_text.AsSpan(_at, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
            Append((char)code);
        _at += 4;
    }

    /// <summary>Reads a comment, or a slash as part of a value.</summary>
    void ReadSlash()
    {
        Expect(1);
        var next = _text[_at];
        if (next == '*' || next == '/' && _length == 0) PassComment(isBlock: next == '*');
        else Append(_at - 1, 1);
    }

    void PassComment(bool isBlock)
    {
        _at++;
        while (_at < _text.Length)
        {
            switch (_text[_at++])
            {
                case '\r' or '\n' when !isBlock:
                    return;
                case '\\':
                    _at++;
                    break;
                case '*' when isBlock:
                    Expect(1);
                    if (_text[_at] != '/') break;
                    _at++;
                    return;
                case '/':
                    Expect(1);
                    if (_text[_at] == '*' || _text[_at] == '/' && !isBlock) _at++;
                    break;
            }
        }
    }

    void Expect(int more)
    {
        if (_text.Length - _at < more) throw new FormatException("JSON Parse: The text ends too early.");
    }
}
