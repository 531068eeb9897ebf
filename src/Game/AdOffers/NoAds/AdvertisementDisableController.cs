using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>Removes banners and interstitials for good once the player owns a product that does so. Rewarded ads stay.</summary>
public sealed class AdvertisementDisableController : Component, IGameEventObserver
{
    public const string noAdsBoughtKey = "noAdsBought";

    static readonly string[] s_purchases =
    [
        PurchaseEvents.SuccessPurchasing.name, BillingManager.Events.PurchasesRestored.name,
        BillingManager.Events.SuccessPurchasing.name, BillingManager.Events.NonConsumablesChanged.name,
    ];

    /// <summary>Whether any purchase for money removes the ads.</summary>
    public bool turnOffOnAnyPurchase;

    public bool IsNoAdsBought => Prefs.HasKey(noAdsBoughtKey) || HasNonConsumNoAds;

    public bool HasNonConsumNoAds => NoAdsParams.Products.Any(Resolver.Need<IQZBillingProvider>().PurchasedNonConsumables.Contains);

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    public void SetNoAdsMode()
    {
        Prefs.Set(noAdsBoughtKey);
        var ads = Resolver.Need<AdvertisementManager>();
        ads.IsShowBannerAdsAllowed = false;
        ads.IsShowInterstitialAdsAllowed = false;
        Resolver.Find<IBannerManager>()?.RequestHideBanner();
    }

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        var isEnough = turnOffOnAnyPurchase && gameEventArgs.GetArg(PurchaseEvents.Args.productName) is string product
            && Resolver.Need<BillingManager>().ShouldHaveRealPrice(product);
        if (isEnough || HasNonConsumNoAds) SetNoAdsMode();
    }

    /// <summary>Checks what the player owns. Call it once the player's data is loaded.</summary>
    internal void Begin()
    {
        DebugConsole.Log("AdvertisementDisableController::BeforeCheckPurchasedNonConsumables");
        if (IsNoAdsBought)
        {
            SetNoAdsMode();
            return;
        }
        Resolver.Need<IUserProfileController>().DataUpdated += OnDataUpdated;
        foreach (var name in s_purchases) Resolver.Need<IGameEventObserverble>().Subscribe(this, name);
        DebugConsole.Log("AdvertisementDisableController::AfterEventsSubscription");
    }

    /// <summary>Checks again, since the product may have been bought on another device.</summary>
    void OnDataUpdated(IUserProfileController profiles)
    {
        if (Prefs.HasKey(noAdsBoughtKey)) SetNoAdsMode();
    }
}
