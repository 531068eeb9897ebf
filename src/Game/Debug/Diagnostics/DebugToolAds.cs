using Spindrift.Ads;

namespace Spindrift.DebugTools;

/// <summary>Switches the ads between runs on and off. The choice is stored in the profile.</summary>
public sealed class DebugToolAds : BaseDebugComponent
{
    public readonly Switch inters = new();

    protected override SceneObject[] Layout() => [Beside(Line(ToolParts.Plain("Interstitials")), inters.In(Box.Of(116, 62)))];

    protected override void Init()
    {
        if (Resolver.Find<AdvertisementManager>() is not { } ads) return;
        this.Follow(() => inters.SetQuietly(ads.IsShowInterstitialAdsAllowed)).Value(() => ads.IsShowInterstitialAdsAllowed);
        inters.Changed = isOn => ads.IsShowInterstitialAdsAllowed = isOn;
    }
}
