using System.Globalization;

namespace Spindrift.Core;

/// <summary>
/// Dates in documents. They are written in one form everywhere, so that a player may change the country of the device.
/// Servers and older files use others, the device's own among them.
/// </summary>
static class JsonDate
{
    internal static string Write(DateTime date) => date.ToString("yyyy-MM-dd'T'HH:mm:ss.FFFFFFF", CultureInfo.InvariantCulture);

    internal static DateTime Read(ReadOnlySpan<char> text)
    {
        text = text.Trim();
        if (text.IsEmpty) return default;
        // With the year in front a date means the same everywhere, also where people count years differently.
        var isPlain = text.Length > 4 && text[4] == '-' && !text[..4].ContainsAnyExceptInRange('0', '9');
        return !isPlain && DateTimeProvider.TryParse(text, CultureInfo.CurrentCulture, out var local) ? local
            : DateTimeProvider.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : default;
    }
}
