using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Spindrift.Engine;

/// <summary>
/// How stored JSON differs from that of .NET: floats always have a point or an exponent, NaN and
/// the infinities are written as words, and texts are escaped only where they must be.
/// </summary>
static class JsonForm
{
    const int Indent = 4, MostDepth = 64;

    // The reader doesn't know NaN and infinity, so they are replaced by numbers that are never written.
    const string NotANumber = "0e999", Endless = "1e999";

    [ThreadStatic] static ArrayBufferWriter<byte>? t_bytes;

    internal delegate T Reading<out T>(ref Utf8JsonReader json);

    /// <summary>
    /// Writes JSON. The bytes are valid until this thread writes again. Throws
    /// <see cref="InvalidOperationException"/> for records nested too deep, such as one that contains itself.
    /// </summary>
    internal static ReadOnlySpan<byte> Write(Action<Utf8JsonWriter> write, bool indented = false)
    {
        var bytes = t_bytes ??= new ArrayBufferWriter<byte>();
        bytes.ResetWrittenCount();
        var options = new JsonWriterOptions
        {
            Indented = indented, IndentSize = Indent, NewLine = "\n", MaxDepth = MostDepth,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        };
        using (var json = new Utf8JsonWriter(bytes, options)) write(json);
        return bytes.WrittenSpan;
    }

    /// <summary>
    /// Reads JSON. The function is called on the first token and must stop on the last. Invalid text throws <see cref="FormatException"/>.
    /// </summary>
    internal static T Read<T>(string text, Reading<T> read)
    {
        try
        {
            var json = new Utf8JsonReader(Encoding.UTF8.GetBytes(WithoutWords(text)), new JsonReaderOptions { MaxDepth = MostDepth });
            json.Read();
            var value = read(ref json);
            json.Read();        // throws when there is more
            return value;
        }
        catch (JsonException e)
        {
            throw new FormatException($"Broken JSON at byte {e.BytePositionInLine} of line {e.LineNumber + 1}.", e);
        }
    }

    /// <summary>Writes a number. A float always gets a point or an exponent, since "2" would be read back as a whole number.</summary>
    internal static void WriteNumber<T>(this Utf8JsonWriter json, T number, bool isItem) where T : IUtf8SpanFormattable
    {
        Span<byte> word = stackalloc byte[40];
        number.TryFormat(word, out var length, default, CultureInfo.InvariantCulture);
        if (number is float && !word[..length].ContainsAnyExcept("-0123456789"u8) && ".0"u8.TryCopyTo(word[length..])) length += 2;
        json.WriteAsItIs(word[..length], isItem);
    }

    internal static void WriteText(this Utf8JsonWriter json, string text, bool isItem)
    {
        if (!text.AsSpan().ContainsAnyExceptInRange(' ', '~')) json.WriteStringValue(text);
        else json.WriteAsItIs(Encoding.UTF8.GetBytes(Quoted(text)), isItem);
    }

    /// <summary>The current token as text: a string without its escapes, a number, true or false as written.</summary>
    internal static string Word(this ref Utf8JsonReader json)
    {
        if (!json.ValueIsEscaped)
        {
            var word = Encoding.UTF8.GetString(json.ValueSpan);
            return json.TokenType == JsonTokenType.Number && word == NotANumber ? "NaN" : word;
        }
        try
        {
            return json.GetString()!;
        }
        catch (InvalidOperationException)
        {
            return Regex.Unescape(Encoding.UTF8.GetString(json.ValueSpan)); // half a surrogate pair, which the reader refuses
        }
    }

    // The writer does not put such a value on a line of its own in a list.
    static void WriteAsItIs(this Utf8JsonWriter json, ReadOnlySpan<byte> value, bool isItem)
    {
        if (isItem && json.Options.Indented)
            value = (byte[])[(byte)'\n', .. Enumerable.Repeat((byte)' ', json.CurrentDepth * Indent), .. value];
        json.WriteRawValue(value, skipInputValidation: true);
    }

    static string Quoted(string text)
    {
        var quoted = new StringBuilder("\"", text.Length + 16);
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
            if ("\"\\\n\r\t\b\f".IndexOf(c) is >= 0 and var known) quoted.Append('\\').Append("\"\\nrtbf"[known]);
            else if (char.IsSurrogatePair(text, i)) quoted.Append(c).Append(text[++i]);
            else if (c < ' ' || char.IsSurrogate(c)) quoted.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}");
            else quoted.Append(c);
        }
        return quoted.Append('"').ToString();
    }

    static string WithoutWords(string text) =>
        !text.Contains("NaN", StringComparison.Ordinal) && !text.Contains("Infinity", StringComparison.Ordinal)
        ? text
        : Regex.Replace(text, """(?>"(?:[^"\\]+|\\.)*"?)|NaN|Infinity""", static found => found.Value switch
        {
            "NaN" => NotANumber,
            "Infinity" => Endless,
            var quoted => quoted,
        });
}
