using Spindrift.Ads;

namespace Spindrift.Shop;

/// <summary>Sells for an ad that is watched to its end.</summary>
public sealed class AdsProductController : ProductController
{
    public string location = "";

    static IAdvertisementProvider? advertisementProvider => Resolver.Find<AdvertisementManager>()?.ActiveProvider;

    /// <summary>As often as there is an ad.</summary>
    public override bool IsPurchaseAvailable() => Product != null && advertisementProvider?.IsRewardedAdsReady(location) == true;

    protected override void PurchaseProduct() => advertisementProvider!.ShowRewardedAds(location, AdsResultCallback);

    protected override GameEventsArgs GetSuccessPurchasingEventArgs()
    {
        var args = base.GetSuccessPurchasingEventArgs();
        args.SetArg(PurchaseEvents.SuccessPurchasing.Args.trackPriceLess, true);
        return args;
    }

    void AdsResultCallback(AdShowResult adsResult)
    {
        if (adsResult.result == AdsResult.Finished) OnPurchaseComplete();
        else if (isAborted) return;
        else if (adsResult.result == AdsResult.Skipped) OnPurchaseCancelled();
        else OnPurchaseFailed();
    }
}
