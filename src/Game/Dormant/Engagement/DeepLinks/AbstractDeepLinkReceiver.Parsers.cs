using Spindrift.Dormant;

namespace Spindrift.Engagement;

/// <summary>The forms in which links come from attribution services.</summary>
public abstract partial class AbstractDeepLinkReceiver
{
    /// <summary>The most particular form first.</summary>
    protected void AddAllParsers() => parsers.AddRange(new AppsFlyerDeepLinkValueParser(), new AppsFlyerJSONParser(), new URLParser());
}
