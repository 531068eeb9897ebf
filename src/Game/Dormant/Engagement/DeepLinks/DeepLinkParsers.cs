using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>The link formats of attribution services.</summary>
static class DeepLinkParsers
{
    /// <summary>Adds all parsers, the most specific format first.</summary>
    internal static void AddAllParsers(this List<IDeepLinkParser> parsers) =>
        parsers.AddRange(new AppsFlyerDeepLinkValueParser(), new AppsFlyerJSONParser(), new URLParser());
}
