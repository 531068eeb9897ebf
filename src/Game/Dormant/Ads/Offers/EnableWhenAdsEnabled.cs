using Spindrift.AdOffers;
using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Switches its object off once the player gets no more breaks. Only somebody else can switch it on again.</summary>
public sealed class EnableWhenAdsEnabled : Component
{
    /// <summary>It stays only while the offer to remove the ads may show its icon.</summary>
    public bool no_ads_offer;

    // Asking the offer logs, so it is asked only when something has changed.
    protected override void Wake() => this.Follow(Show)
        .Value(static () => (AdAudience.Profile.ShowInterstitialAds, AdAudience.Profile.AdvertisementModels.Count));

    void Show() => Object.ActiveSelf =
        no_ads_offer ? Resolver.Find<NoAdsDataManager>() is { CanShowIcon: true } : AdAudience.Profile.ShowInterstitialAds;
}
