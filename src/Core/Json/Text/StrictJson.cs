using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Spindrift.Core;

/// <summary>Reads and writes documents that must be complete. <see cref="JSON.Parse"/> would accept a cut one without an error.</summary>
public static class StrictJson
{
    /// <summary>
    /// Reads one well-formed object; null for anything else. Numbers stay numbers; null members are left out. Any thread may call it.
    /// </summary>
    public static JSONClass? ReadObject(string text) => Read(text) as JSONClass;

    /// <summary>Reads one well-formed document with any kind of root; null for anything else. Any thread may call it.</summary>
    public static JSONNode? Read(string text)
    {
        try
        {
            var json = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
            json.Read();
            var root = ReadNode(ref json);
            json.Read();        // throws when there is more
            return root;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>Writes a text that <see cref="ReadObject"/> can read, whatever characters the values contain.</summary>
    public static string Write(JSONClass document)
    {
        var text = document.ToString();
        if (!text.AsSpan().ContainsAnyInRange('\0', '\u001f')) return text;
        var escaped = new StringBuilder();
        foreach (var c in text)
        {
            if (c < ' ') escaped.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}");
            else escaped.Append(c);
        }
        return escaped.ToString();
    }

    static JSONNode? ReadNode(ref Utf8JsonReader json)
    {
        switch (json.TokenType)
        {
            case JsonTokenType.StartObject:
                var members = new JSONClass();
                while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
                {
                    var key = json.GetString()!;
                    json.Read();
                    if (ReadNode(ref json) is { } member) members[key] = member;
                }
                return members;
            case JsonTokenType.StartArray:
                var items = new JSONArray();
                while (json.Read() && json.TokenType != JsonTokenType.EndArray) items.Add(ReadNode(ref json) ?? new JSONNode());
                return items;
            case JsonTokenType.String:
                return new JSONData(json.GetString());
            case JsonTokenType.Null:
                return null;
            default:
                return new JSONData(Encoding.UTF8.GetString(json.ValueSpan), quoted: false);
        }
    }
}
