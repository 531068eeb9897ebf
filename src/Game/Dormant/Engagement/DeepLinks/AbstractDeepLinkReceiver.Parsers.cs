using Spindrift.Dormant;

namespace Spindrift.Engagement;

/// <summary>Reads the link formats of attribution services.</summary>
public abstract partial class AbstractDeepLinkReceiver
{
    /// <summary>Adds all parsers, the most specific format first.</summary>
    protected void AddAllParsers() => parsers.AddRange(new AppsFlyerDeepLinkValueParser(), new AppsFlyerJSONParser(), new URLParser());
}
