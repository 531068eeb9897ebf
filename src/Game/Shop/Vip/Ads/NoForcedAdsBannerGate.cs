using Spindrift.Ads;

namespace Spindrift.Shop;

/// <summary>Takes the banner down in the moment in which the player is rid of forced ads. It never brings it back.</summary>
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
