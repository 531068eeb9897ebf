using Spindrift.Ads;

namespace Spindrift.Shop;

/// <summary>Hides the banner as soon as the player no longer gets forced ads. It never shows it again.</summary>
public sealed class NoForcedAdsBannerGate
{
    readonly IInterstitialManager? _interstitials;

    public NoForcedAdsBannerGate(PrivilegesManager privileges, IQZBillingProvider? billing, IInterstitialManager? interstitials)
    {
        _interstitials = interstitials;
        privileges.Changed += Check;
        billing?.PurchasedNonConsumablesChanged += Check;
        Check();
    }

    public void Check()
    {
        if (_interstitials?.BoughtNoAds() == true) BannerManager.Instance?.RequestHideBanner();
    }
}
