using Spindrift.Ads;

namespace Spindrift.AdOffers;

/// <summary>Connects the ads of level and lobby to the ad locations and their rules.</summary>
public sealed class AdButtonsFeature : Feature
{
    public override void Init()
    {
        if (Resolver.Find<AdvertisementManager>() != null) Services.Add<IInterstitialManager>(new VornelInterstitialManager());
    }

    /// <summary>
    /// Adds the manager of rewarded ads. Not earlier, since it keeps the ads it gets, and before loading these are all the default one.
    /// </summary>
    public override void AfterLoads()
    {
        if (Resolver.Find<IAdProvider>() is { } ads) Services.Add<IRewardedManager>(new VornelRewardedManager(ads));
    }
}
