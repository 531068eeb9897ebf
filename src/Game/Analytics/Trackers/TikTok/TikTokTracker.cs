/*
 * Passes TikTok events to the event collector. Track drops an event unless IsOpen holds, then logs
 * its description and hands over its name and properties. Pairs and Text call each other to
 * describe nested maps and lists.
 */
using System.Globalization;

namespace Spindrift.Analytics;

public sealed record TikTokEvent(string Name, Dictionary<string, object> Properties, string Id = "");

/// <summary>Sends events to the service once it has started, and only if the player allows ads to be measured.</summary>
public static class TikTokTracker
{
    internal const string Service = "TikTok";

    const string LogPrefix = "TikTok. Sending event ";

    /// <summary>
    /// Evaluated for each event, so a change of consent takes effect with the next one.
    /// </summary>
    internal static bool IsOpen =>
        Resolver.Find<TikTokAdRevenueHandler>() is { Initialized: true } && PublisherSdk.Orbisk.Consent.HasFlag(Consent.AdMeasurement);

    public static void Track(TikTokEvent? sent)
    {
        if (sent is null || !IsOpen) return;
        DebugConsole.Log(Describe(sent));
        Resolver.Find<IEventCollector>()?.Collect(Service, sent.Name, sent.Properties);
    }

    public static string Describe(TikTokEvent sent)
    {
        var parts = Pairs(sent.Properties);
        if (sent.Id != "") parts = parts.Prepend("eventId: " + sent.Id);
        // A "Purchase" with value 4.99 and currency EUR gives "TikTok. Sending event Purchase
        // {value: 4.99, currency: EUR}".
        return $"{LogPrefix}{(sent.Name == "" ? "<unnamed>" : sent.Name)} {{{string.Join(", ", parts)}}}";
    }

    static IEnumerable<string> Pairs(Dictionary<string, object> map) => map.Select(static pair => $"{pair.Key}: {Text(pair.Value)}");

    /// <summary>
    /// Arrays are lists too, so a purchase's contents are written out item by item.
    /// </summary>
    static string? Text(object? value) => value switch
    {
        null => "null",
        Dictionary<string, object> map => $"{{{string.Join(", ", Pairs(map))}}}",
        IList list => $"[{string.Join(", ", list.Cast<object?>().Select(Text))}]",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };
}
