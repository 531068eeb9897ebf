namespace Spindrift.PublisherSdk;

/// <summary>After which time the SDK closes an ad itself, and for which networks.</summary>
public sealed class AdCloseRule
{
    /// <summary>Below 1: never.</summary>
    public int Seconds;

    /// <summary>Empty: all of them.</summary>
    public List<string> Networks = [];

    public bool Allows(string network) =>
        Seconds >= 1 && (Networks.Count == 0 || Networks.Contains(network, StringComparer.OrdinalIgnoreCase));
}
