using System.Collections.ObjectModel;
using System.Globalization;

namespace Spindrift.LiveOps;

/// <summary>A game event as evaluated by the goals.</summary>
public readonly struct DailyQuestEvent(string eventType, string? runId = null, IReadOnlyDictionary<string, string>? payload = null)
{
    public string EventType => eventType;

    public string RunId => runId ?? "";

    public IReadOnlyDictionary<string, string> Payload => payload ?? ReadOnlyDictionary<string, string>.Empty;

    public string GetString(string key, string defaultValue = "") => Payload.TryGetValue(key, out var value) ? value : defaultValue;

    public int GetInt(string key, int defaultValue = 0) => Number(GetString(key)) ?? defaultValue;

    public bool GetBool(string key, bool defaultValue = false) => GetString(key) switch
    {
        var text when text == "1" || text.Equals("true", StringComparison.OrdinalIgnoreCase) => true,
        var text when text == "0" || text.Equals("false", StringComparison.OrdinalIgnoreCase) => false,
        _ => defaultValue,
    };

    internal static int? Number(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
}
