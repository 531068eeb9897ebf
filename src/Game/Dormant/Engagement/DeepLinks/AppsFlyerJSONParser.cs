using System.Diagnostics.CodeAnalysis;
using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Reads a link that the attribution service reports as a JSON object. All its members become parameters.</summary>
public sealed class AppsFlyerJSONParser : IDeepLinkParser
{
    public bool Parse(string url, [NotNullWhen(true)] out DeepLinkSettings? settings)
    {
        settings = null;
        if (MapOf(url) is not { } map) return false;
        var query = AppsFlyerDeepLinkValueParser.QueryOf(map.GetValueOrDefault("link") as string);
        object?[] types = [query?.GetValueOrDefault("path"), map.GetValueOrDefault("path"), map.GetValueOrDefault("host")];
        settings = new(url, types.OfType<string>().FirstOrDefault(static type => type != "") ?? "", map);
        return true;
    }

    /// <summary>
    /// Members of a JSON object, with texts as strings and all others as nodes. Null if the text is not a single, complete object.
    /// </summary>
    internal static Dictionary<string, object?>? MapOf(string text)
    {
        if (StrictJson.ReadObject(text) is not { } json) return null;
        var map = new Dictionary<string, object?>();
        foreach (var (key, value) in json) map[key] = JSON.IsNull(json, key) ? null : value.quote ? value.Value : (object)value;
        return map;
    }
}
