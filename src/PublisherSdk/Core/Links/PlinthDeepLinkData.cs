using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>A link as received from the system, split into its parts.</summary>
public sealed class PlinthDeepLinkData(DeepLinkType type) : MutableDeepLinkData(type)
{
    public string Link { get; private set; } = "";

    /// <summary>The link as an address; null unless it is a complete one.</summary>
    public Uri? Uri { get; private set; }

    public string Host => Uri?.Host ?? "";

    public string Path => Uri?.AbsolutePath ?? "";

    public string Scheme => Uri?.Scheme ?? "";

    /// <summary>Parses a link. A text that is not a complete address is read as a query.</summary>
    public void SetUrl(string url)
    {
        Link = url;
        Uri = Uri.IsWellFormedUriString(url, UriKind.Absolute) ? new Uri(url) : null;
        var map = new Dictionary<string, object?> { ["link"] = url };
        if (Uri != null) (map["host"], map["path"], map["scheme"]) = (Host, Path, Scheme);
        foreach (var part in (Uri?.Query ?? url).TrimStart('?').Split('&'))
            if (part.Split('=', 2) is [var key, var value]) map[Uri.UnescapeDataString(key)] = ValueOf(Uri.UnescapeDataString(value));
        SetAndSortData(map);
        InvokeActivated();
    }

    static object ValueOf(string text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out var whole) ? whole
        : double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number
        : bool.TryParse(text, out var truth) ? truth
        : text;
}
