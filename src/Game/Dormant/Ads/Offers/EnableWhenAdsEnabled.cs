using Spindrift.AdOffers;
using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Deactivates its object once the player gets no more interstitials. It does not activate it again.</summary>
public sealed class EnableWhenAdsEnabled : Component
{
    /// <summary>Whether the object is shown only while the offer to remove ads may show its icon.</summary>
    public bool no_ads_offer;

    // Checks only after changes, since asking the offer writes to the log.
    protected override void Wake() => this.Follow(Show)
        .Value(static () => (AdAudience.Profile.ShowInterstitialAds, AdAudience.Profile.AdvertisementModels.Count));

    void Show() => Object.ActiveSelf =
        no_ads_offer ? Resolver.Find<NoAdsDataManager>() is { CanShowIcon: true } : AdAudience.Profile.ShowInterstitialAds;
}
