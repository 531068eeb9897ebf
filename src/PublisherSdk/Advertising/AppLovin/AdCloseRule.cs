namespace Spindrift.PublisherSdk;

/// <summary>After how many seconds the SDK closes an ad itself, and for which networks.</summary>
public sealed class AdCloseRule
{
    /// <summary>Seconds until the ad is closed; below 1 means never.</summary>
    public int Seconds;

    /// <summary>The networks that the rule applies to; empty means all of them.</summary>
    public List<string> Networks = [];

    public bool Allows(string network) =>
        Seconds >= 1 && (Networks.Count == 0 || Networks.Contains(network, StringComparer.OrdinalIgnoreCase));
}
