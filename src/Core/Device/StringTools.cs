using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Spindrift.Core;

/// <summary>Reads numbers from texts, with the decimal sign of any country, and encodes texts for web requests.</summary>
public static partial class StringTools
{
    const char ArabicDecimalSeparator = '\u066B';

    public static readonly CultureInfo culture = new("en-US", useUserOverride: false);

    [GeneratedRegex(@"([0-9\-]+\.?[0-9]*)")]
    private static partial Regex FloatRe { get; }

    [GeneratedRegex("([0-9]+(.?[0-9]+){0,3})")]
    private static partial Regex VersionRe { get; }

    /// <summary>Reads a number without separators between thousands. The value is 0 when the text is no number.</summary>
    public static bool FloatTryParse(string? text, out float value) =>
        float.TryParse(Normalise(text), NumberStyles.Float, culture, out value);

    /// <summary>Reads a number. An empty text gives 0; one that is no number throws.</summary>
    public static float FloatParse(string? text) =>
        string.IsNullOrEmpty(text) ? 0 : float.Parse(Normalise(text)!, NumberStyles.Float, culture);

    /// <summary>Finds the first number in a text, such as a price with its currency.</summary>
    public static bool TryExtractFloat(string? text, out float value) =>
        FloatTryParse(FloatRe.Match(Normalise(text) ?? "").Value, out value);

    /// <summary>Finds the first version number in a text.</summary>
    public static bool TryExtractVersion(string? text, out string version) => (version = VersionRe.Match(text ?? "").Value) != "";

    public static string ByteToHex(ReadOnlySpan<byte> bytes) => Convert.ToHexString(bytes);

    public static bool IsOneOf(string? text, params ReadOnlySpan<string?> texts)
    {
        foreach (var other in texts)
            if (other == text) return true;
        return false;
    }

    /// <summary>The number of letters that must be inserted, removed or changed to turn one text into the other.</summary>
    public static int LevensteinDistance(string? s, string? t)
    {
        s ??= "";
        t ??= "";
        var row = new int[t.Length + 1];
        for (var j = 0; j <= t.Length; j++) row[j] = j;
        for (var i = 1; i <= s.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= t.Length; j++)
            {
                var change = diagonal + (s[i - 1] == t[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }

    /// <summary>Encodes the fields of a web form.</summary>
    public static string? Escape(IReadOnlyDictionary<string, string>? form) =>
        form is null ? null : string.Join('&', form.Select(pair => $"{Escape(pair.Key)}={Escape(pair.Value)}"));

    public static string Escape(string text) => Uri.EscapeDataString(text);

    /// <summary>
    /// Encodes a web form as bytes. With <paramref name="rawData"/>, only the plain value of its field "data" is used, if there is one.
    /// </summary>
    public static byte[]? EscapeAndSerialize(IReadOnlyDictionary<string, string>? form, bool rawData)
    {
        var text = rawData && form?.GetValueOrDefault("data") is { } data ? data : Escape(form);
        return text is null ? null : Encoding.UTF8.GetBytes(text);
    }

    static string? Normalise(string? text) => text?.Replace(',', '.').Replace(ArabicDecimalSeparator, '.');
}
