namespace Spindrift.PublisherSdk;

/// <summary>Removes private data from links before they are logged or reported: parameters may contain gift codes.</summary>
public static class LinkPrivacy
{
    const int LongestLogged = 120;
    const string Mask = "***";

    /// <summary>The plain beginning of a link, cut before its parameters.</summary>
    public static string ForLog(string? link) =>
        string.Concat((link ?? "").TakeWhile(static c => char.IsAsciiLetterOrDigit(c) || ":/.-_".Contains(c)).Take(LongestLogged));

    /// <summary>The link's data for a report: its target and campaign with their values, of everything else only the names.</summary>
    public static Dictionary<string, object> Masked(IEnumerable<KeyValuePair<string, object?>> link) =>
        link.ToDictionary(static pair => pair.Key, static pair => pair.Key switch
        {
            "link" or "deep_link_value" or "af_dp" or "af_web_dp" => ForLog(pair.Value as string),
            _ => IsOfAttribution(pair.Key) ? pair.Value! : Mask,
        });

    static bool IsOfAttribution(string key) =>
        key is "deep_link_type" or "scheme" or "host" or "path" or "is_deferred" or "match_type" or "media_source" or "pid" or "c"
            or "campaign" or "campaign_id" or "adset" or "adset_id" or "adgroup_id"
        || key.StartsWith("af_", StringComparison.Ordinal) || key.StartsWith("utm_", StringComparison.Ordinal);
}
