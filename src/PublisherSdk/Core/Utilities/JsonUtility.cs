/*
 * Reads JSON by recursive descent over a token reader, and writes it by recursion into one shared
 * StringBuilder. Both directions keep no static state beyond constants. Numbers and other values
 * become text in the invariant culture, so a decimal comma cannot slip into the output.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Spindrift.PublisherSdk;

/// <summary>Converts JSON to and from plain maps and lists. Safe on any thread.</summary>
public static class JsonUtility
{
    /// <summary>
    /// The two strings run in parallel: a character's index in the first picks its escape letter in
    /// the second. A line feed is at 4, and so is n.
    /// </summary>
    const string Escaped = "\"\\\b\f\n\r\t", EscapeLetters = "\"\\bfnrt";

    /// <summary>
    /// Returns a <c>Dictionary&lt;string, object?&gt;</c>, a <c>List&lt;object?&gt;</c>, a string, a bool or a number: a float if it has a
    /// decimal point, else the first of int, long and double that can hold it. Null for invalid JSON.
    /// </summary>
    public static object? Deserialize(string? text)
    {
        if (text is null) return null;
        try
        {
            var json = new Utf8JsonReader(Encoding.UTF8.GetBytes(text), new JsonReaderOptions { AllowTrailingCommas = true });
            // The reader starts before the first token. Empty text makes this throw, which ends as
            // null.
            json.Read();
            return Read(ref json);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            // InvalidOperationException also covers strings that cannot be decoded, such as one
            // with half a surrogate pair.
            return null;
        }
    }

    /// <summary>Writes JSON without white space, in ASCII only. Values of other types are written as their text.</summary>
    public static string Serialize(object? value) => Write(new StringBuilder(), value).ToString();

    /// <summary>
    /// Expects the reader on the first token of a value and leaves it on the last one. The loops
    /// below rely on this: their next Read lands on the following name, item or closing bracket.
    /// </summary>
    static object? Read(ref Utf8JsonReader json)
    {
        switch (json.TokenType)
        {
            case JsonTokenType.StartObject:
                Dictionary<string, object?> map = [];
                while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
                {
                    var key = json.GetString()!;
                    json.Read();
                    // A repeated key overwrites the earlier value.
                    map[key] = Read(ref json);
                }
                return map;
            case JsonTokenType.StartArray:
                List<object?> list = [];
                while (json.Read() && json.TokenType != JsonTokenType.EndArray) list.Add(Read(ref json));
                return list;
            case JsonTokenType.Number:
                // So 1.0 is a float, 7 an int and 3000000000 a long. 1e3 has no point and is no
                // plain integer, so it becomes a double.
                if (json.ValueSpan.Contains((byte)'.')) return json.GetSingle();
                if (json.TryGetInt32(out var small)) return small;
                if (json.TryGetInt64(out var large)) return large;
                return json.GetDouble();
            case JsonTokenType.True or JsonTokenType.False:
                return json.GetBoolean();
            default:
                // Strings arrive here, and so does the null literal, for which GetString returns
                // null.
                return json.GetString();
        }
    }

    /// <summary>
    /// The order of the arms matters: strings and maps are enumerable too, so they must be caught
    /// before the list arm. NaN and the infinities have no JSON form and become null. A decimal
    /// passes through double and may lose digits.
    /// </summary>
    static StringBuilder Write(StringBuilder json, object? value) => value switch
    {
        null or float.NaN or double.NaN => json.Append("null"),
        float.PositiveInfinity or float.NegativeInfinity or double.PositiveInfinity or double.NegativeInfinity => json.Append("null"),
        string text => WriteText(json, text),
        bool truth => json.Append(truth ? "true" : "false"),
        decimal number => Write(json, (double)number),
        sbyte or byte or short or ushort or int or uint or long or ulong or float or double => json.Append(TextOf(value)),
        IDictionary map => WriteMap(json, map.Keys.Cast<object>().Select(key => (key, map[key]))),
        IEnumerable<KeyValuePair<string, object?>> map => WriteMap(json, map.Select(static pair => ((object)pair.Key, pair.Value))),
        IEnumerable list => WriteList(json, list),
        _ => WriteText(json, TextOf(value)),
    };

    static StringBuilder WriteMap(StringBuilder json, IEnumerable<(object Key, object? Value)> map)
    {
        // The length just after the brace. The builder grows past it with the first pair, so a
        // comma precedes each later pair; this also holds for nested maps, which start at their
        // own length.
        var first = json.Append('{').Length;
        foreach (var (key, value) in map) Write(WriteText(json.Length > first ? json.Append(',') : json, TextOf(key)).Append(':'), value);
        return json.Append('}');
    }

    static StringBuilder WriteList(StringBuilder json, IEnumerable list)
    {
        var first = json.Append('[').Length;
        foreach (var item in list) Write(json.Length > first ? json.Append(',') : json, item);
        return json.Append(']');
    }

    static StringBuilder WriteText(StringBuilder json, string text)
    {
        json.Append('"');
        foreach (var c in text)
        {
            if (Escaped.IndexOf(c) is >= 0 and var escape) json.Append('\\').Append(EscapeLetters[escape]);
            else if (c is >= ' ' and <= '~') json.Append(c);
            else json.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}");
        }
        return json.Append('"');
    }

    static string TextOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
