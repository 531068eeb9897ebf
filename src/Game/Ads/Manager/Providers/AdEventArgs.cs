namespace Spindrift.Ads;

/// <summary>What a network says of an ad that fills the screen.</summary>
public abstract record FullScreenEventArgs(string? network, string? placement, string? creative, float revenue);

public sealed record InterstitialEventArgs(string? network, string? placement, string? creative, float revenue)
    : FullScreenEventArgs(network, placement, creative, revenue);

public sealed record RewardedEventArgs(string? network, string? placement, string? creative, float revenue)
    : FullScreenEventArgs(network, placement, creative, revenue);

public sealed record BannerEventArgs(string location);
