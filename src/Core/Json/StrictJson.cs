using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Spindrift.Core;

/// <summary>For documents that must be whole: <see cref="JSON.Parse"/> makes the best of a cut one, and says nothing.</summary>
public static class StrictJson
{
    /// <summary>Null for anything but one well-formed object. Any thread.</summary>
    public static JSONClass? ReadObject(string text)
    {
        try
        {
            var json = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
            while (json.Read()) { }
            return JSON.Parse(text) as JSONClass;
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            return null;
        }
    }

    /// <summary>A text that <see cref="ReadObject"/> takes, whatever characters the values hold.</summary>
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
}
