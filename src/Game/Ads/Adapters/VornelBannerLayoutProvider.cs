using Spindrift.PublisherSdk;

namespace Spindrift.Ads;

public sealed class VornelBannerLayoutProvider : IBannerLayoutProvider
{
    public float GetBannerHeightPixels() => OrbiskAdvertising.BannerHeight * Screen.Scale;
}
