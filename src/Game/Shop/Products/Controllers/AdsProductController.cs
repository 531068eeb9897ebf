using Spindrift.Ads;

namespace Spindrift.Shop;

/// <summary>Gives a product for watching an ad to its end.</summary>
public sealed class AdsProductController : ProductController
{
    public string location = "";

    /// <summary>Whether the location has an ad. It is read in every frame, so it does not ask the network.</summary>
    public override bool IsPurchaseAvailable() => Product != null && Resolver.Find<IAdProvider>()?.GetAd(location).IsAvailable == true;

    protected override void PurchaseProduct() => CoroutineRunner.ImmortalInstance!.Run(Watch());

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

    IEnumerator Watch()
    {
        var show = Resolver.Need<AdvertisementManager>().ShowRewarded(location);
        yield return show;
        AdsResultCallback(show.Result!);
    }
}
