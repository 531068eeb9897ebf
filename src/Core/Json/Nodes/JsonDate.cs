using System.Globalization;

namespace Spindrift.Core;

/// <summary>
/// Dates in documents. They are always written in the same form, since the player may change the
/// device's country. Servers and older files use other forms, including that of the device's country.
/// </summary>
static class JsonDate
{
    internal static string Write(DateTime date) => date.ToString("yyyy-MM-dd'T'HH:mm:ss.FFFFFFF", CultureInfo.InvariantCulture);

    internal static DateTime Read(ReadOnlySpan<char> text)
    {
        text = text.Trim();
        if (text.IsEmpty) return default;
        // A date that begins with the year means the same everywhere, even where another calendar is used.
        var isPlain = text.Length > 4 && text[4] == '-' && !text[..4].ContainsAnyExceptInRange('0', '9');
        return !isPlain && DateTimeProvider.TryParse(text, CultureInfo.CurrentCulture, out var local) ? local
            : DateTimeProvider.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : default;
    }
}
