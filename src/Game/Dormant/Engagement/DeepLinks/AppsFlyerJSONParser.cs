using System.Diagnostics.CodeAnalysis;
using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>What attribution tells of a link: a JSON object, all of which becomes the parameters.</summary>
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

    /// <summary>Texts as such, all else as its node. Null for what is not one whole object.</summary>
    internal static Dictionary<string, object?>? MapOf(string text)
    {
        if (StrictJson.ReadObject(text) is not { } json) return null;
        var map = new Dictionary<string, object?>();
        foreach (var (key, value) in json) map[key] = JSON.IsNull(json, key) ? null : value.quote ? value.Value : (object)value;
        return map;
    }
}
