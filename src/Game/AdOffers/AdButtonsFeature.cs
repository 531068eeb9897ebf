using Spindrift.Ads;

namespace Spindrift.AdOffers;

/// <summary>Leads the buttons and breaks of level and lobby to the ads of their locations, unless the player has bought them off.</summary>
public sealed class AdButtonsFeature : Feature
{
    public override void Init()
    {
        if (Resolver.Find<AdvertisementManager>() != null) Services.Add<IInterstitialManager>(new VornelInterstitialManager());
    }

    /// <summary>Not earlier: it keeps the ads that it is given, and before the load all are the default location's.</summary>
    public override void AfterLoads()
    {
        if (Resolver.Find<IAdProvider>() is { } ads) Services.Add<IRewardedManager>(new VornelRewardedManager(ads));
    }
}
