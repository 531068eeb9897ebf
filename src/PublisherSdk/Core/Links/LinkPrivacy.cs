namespace Spindrift.PublisherSdk;

/// <summary>What of a link may be written down. Its parameters may hold the code of a gift, so they reach no log and no report.</summary>
public static class LinkPrivacy
{
    const int LongestLogged = 120;
    const string Mask = "***";

    /// <summary>Its plain beginning, which ends before the parameters in whatever form they come.</summary>
    public static string ForLog(string? link) =>
        string.Concat((link ?? "").TakeWhile(static c => char.IsAsciiLetterOrDigit(c) || ":/.-_".Contains(c)).Take(LongestLogged));

    /// <summary>Where it leads, and which campaign it belongs to. Of all else the names alone.</summary>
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
