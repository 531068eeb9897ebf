/*
 * Carries ad details from providers to listeners in records, with a separate type for each format,
 * so that a handler for interstitials cannot be attached to a rewarded event by mistake.
 */
namespace Spindrift.Ads;

/// <summary>What a network reports about a full-screen ad.</summary>
public abstract record FullScreenEventArgs(string? network, string? placement, string? creative, float revenue);

public sealed record InterstitialEventArgs(string? network, string? placement, string? creative, float revenue)
    : FullScreenEventArgs(network, placement, creative, revenue);

public sealed record RewardedEventArgs(string? network, string? placement, string? creative, float revenue)
    : FullScreenEventArgs(network, placement, creative, revenue);

public sealed record BannerEventArgs(string location);
