using System.Diagnostics.CodeAnalysis;
using System.Web;
using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Reads a "deep_link_value" from a JSON object or a query. Formats: "type*key*value*key*value" and "type?key=value".</summary>
public sealed class AppsFlyerDeepLinkValueParser : IDeepLinkParser
{
    const string ValueKey = "deep_link_value";

    /// <summary>Returns the decoded arguments of a query. Values of a repeated key are joined by commas.</summary>
    public static Dictionary<string, object?> GetArgsFromQueryString(string text)
    {
        var query = HttpUtility.ParseQueryString(text);
        return query.AllKeys.OfType<string>().ToDictionary(static key => key, object? (key) => query[key]);
    }

    public static bool ProcessUrlLikeValue(string fullLink, string value, [NotNullWhen(true)] out DeepLinkSettings? settings)
    {
        settings = value.Split('?') is [var type, var query, ..] ? new(fullLink, type, GetArgsFromQueryString(query)) : null;
        return settings != null;
    }

    /// <summary>Adds arguments, keeping those that the target already has.</summary>
    public static void AppendArgs(Dictionary<string, object?> target, Dictionary<string, object?> toAppend)
    {
        foreach (var (key, value) in toAppend)
            if (key != ValueKey) target.TryAdd(key, value);
    }

    public bool Parse(string url, [NotNullWhen(true)] out DeepLinkSettings? settings)
    {
        settings = null;
        var source = AppsFlyerJSONParser.MapOf(url) ?? QueryOf(url);
        if (source?.GetValueOrDefault(ValueKey) is not string value) return false;
        var parts = value.Split('*');
        if (parts.Length > 1 || !ProcessUrlLikeValue(url, value, out settings))
        {
            settings = new(url, parts[0], []);
            for (var i = 1; i + 1 < parts.Length; i += 2) settings.Parameters[parts[i]] = parts[i + 1];
        }
        AppendArgs(settings.Parameters, source);
        return true;
    }

    /// <summary>The arguments of an address; null if it is not an absolute one.</summary>
    internal static Dictionary<string, object?>? QueryOf(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) ? GetArgsFromQueryString(uri.Query) : null;
}
