using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>The state of the offer to remove the ads: whether it is bought, how often it was made, and whether it may be now.</summary>
public class NoAdsDataManager : Component
{
    const string SessionsKey = "noAdsSessions";

    public InterstitialAdsSceneTransitionInvoker? interstitialAdsSceneTransitionInvoker;

    bool _isShowedInSession;

    public event Action? NoAdsBoughtEvent;

    /// <summary>The manager allows neither breaks nor banners.</summary>
    public bool IsBought { get; private set; }

    public string PopupName => NoAdsParams.PopupName;

    /// <summary>Rises from -1 each time that the popup opens.</summary>
    public int NoAdsSessions { get => Prefs.GetInt(SessionsKey); set => Prefs.SetInt(SessionsKey, value); }

    public bool CanShowForceInter => !IsBought && _isShowedInSession;

    public bool AllProductsExists => NoAdsParams.Products is [_, ..] names && names.All(static name => Products.Named(name) != null);

    /// <summary>The player has seen a break, at any time.</summary>
    public bool CheckInterstitialCondition => HasSeenBreak(session: null);

    /// <summary>It does not go for the pause that follows each break: that is when the player looks for it.</summary>
    public virtual bool CanShowIcon => HasSomethingToRemove && (HasSeenBreak(AdAudience.Session) || CheckCanShowInterstitial);

    public virtual bool CanShowPopup => CanShowPopupAfterBreak && CheckCanShowInterstitial;

    /// <summary>Without asking whether a break could come now: right after one, none can.</summary>
    public bool CanShowPopupAfterBreak =>
        !_isShowedInSession && NoAdsSessions < NoAdsParams.MaxSessions && HasSomethingToRemove && AllProductsExists;

    public virtual bool CheckCanShowInterstitial => interstitialAdsSceneTransitionInvoker?.CanShowInterstitial ?? false;

    static AdvertisementManager Manager => Resolver.Need<AdvertisementManager>();

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    /// <summary>A VIP is free of breaks without this product.</summary>
    bool HasSomethingToRemove => !IsBought && CheckInterstitialCondition && Resolver.Find<IInterstitialManager>()?.BoughtNoAds() != true;

    /// <summary>Begins to follow the manager, once the profile is there. A second time does no harm.</summary>
    public virtual IEnumerator Init()
    {
        Manager.ShowBannerAdsAllowedEvent += AdsAllowedChanged;
        Manager.ShowInterstitialAdsAllowedEvent += AdsAllowedChanged;
        AdsAllowedChanged(false);
        yield break;
    }

    public void IncreaseSessionsCount()
    {
        NoAdsSessions++;
        _isShowedInSession = true;
    }

    static bool HasSeenBreak(int? session) =>
        new AdQuery { At = Manager.InterstitialPlacements, Session = session }.Count(AdAudience.Profile.AdvertisementModels) > 0;

    void AdsAllowedChanged(bool _)
    {
        if (IsBought || Manager.IsShowInterstitialAdsAllowed || Manager.IsShowBannerAdsAllowed) return;
        IsBought = true;
        Events.Tell(NoAdsBoughtEvent);
    }
}
