using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>A link as the system has handed it over, taken apart.</summary>
public sealed class PlinthDeepLinkData(DeepLinkType type) : MutableDeepLinkData(type)
{
    public string Link { get; private set; } = "";

    /// <summary>Null for a text that is no whole address.</summary>
    public Uri? Uri { get; private set; }

    public string Host => Uri?.Host ?? "";

    public string Path => Uri?.AbsolutePath ?? "";

    public string Scheme => Uri?.Scheme ?? "";

    /// <summary>A text that is no whole address counts as a query.</summary>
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
