using Spindrift.Ads;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>
/// Shows interstitials in a run, within the document's levels and limits. A show is completed as soon as the ad is on screen.
/// </summary>
public sealed class VornelInterstitialManager : IInterstitialManager
{
    public void ShowInterstitial(string placement, Action done, Action failure)
    {
        if (Resolver.Find<AdvertisementManager>() is { } ads && ads.IsInterstitialAdAvailable(placement))
            ads.ShowInterstitial(placement, result => Events.Tell(result.IsFinished ? done : failure));
        else Events.Tell(failure);
    }

    public bool BoughtNoAds() => PrivilegesManager.Owns(ShopProducts.NoAds) || Resolver.Find<PrivilegesManager>() is { NoForcedAds: true };
}
