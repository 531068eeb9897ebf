using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Spindrift.Engine;

/// <summary>
/// Where stored JSON differs from what .NET would make of it: floats say that they are floats, NaN and the infinities stand as
/// words, and texts are escaped only where they must be.
/// </summary>
static class JsonForm
{
    const int Indent = 4, MostDepth = 64;

    /// <summary>The reader knows no such words, so they reach it as numbers that nobody writes.</summary>
    const string NotANumber = "0e999", Endless = "1e999";

    [ThreadStatic] static ArrayBufferWriter<byte>? t_bytes;

    internal delegate T Reading<out T>(ref Utf8JsonReader json);

    /// <summary>
    /// The bytes hold until this thread writes again. Throws <see cref="InvalidOperationException"/> for what nests too deep, such as
    /// a record that holds itself.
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

    /// <summary>The reading begins on the first token and ends on its last. A broken text throws <see cref="FormatException"/>.</summary>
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

    /// <summary>A float always has a point or an exponent: "2" would read back as a whole number.</summary>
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

    /// <summary>A text or a name as it is meant; a number, true or false as it is spelled.</summary>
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
            return Regex.Unescape(Encoding.UTF8.GetString(json.ValueSpan));     // half a surrogate pair, which the reader refuses
        }
    }

    /// <summary>The writer gives such a value no line of its own in a list.</summary>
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
