using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Reads a plain address such as "…/type?key=value&amp;key=value". Nothing in it is decoded.</summary>
public sealed partial class URLParser : IDeepLinkParser
{
    public const string ENCRYPTED_PART_PATTERN = @".*/([^/\?]*)\??([^/\?]*)";

    /// <summary>The arguments of an address; null if it has no slash. Without a query, the last part of the path is read as one.</summary>
    public static Dictionary<string, object?>? GetParameters(string url, out string type)
    {
        type = "";
        if (!url.Contains('/')) return null;
        var match = LastPart().Match(url);
        (type, var query) = (match.Groups[1].Value, match.Groups[2].Value) switch
        {
            ("", _) => ("", match.Value),
            (var last, "") => (match.Value, last),
            var both => both,
        };
        return ParseParameters(query);
    }

    public static Dictionary<string, object?> ParseParameters(string text)
    {
        var parameters = new Dictionary<string, object?>();
        foreach (var piece in text.Split('&'))
            if (piece.Split('=') is [var key, var value, ..]) parameters[key] = value;
        return parameters;
    }

    public bool Parse(string url, [NotNullWhen(true)] out DeepLinkSettings? settings)
    {
        settings = GetParameters(url, out var type) is { } parameters
            ? new(url, type != "" ? type : parameters.GetValueOrDefault("path") as string ?? "", parameters)
            : null;
        return settings != null;
    }

    [GeneratedRegex(ENCRYPTED_PART_PATTERN)]
    private static partial Regex LastPart();
}
