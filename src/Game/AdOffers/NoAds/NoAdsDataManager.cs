using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>The state of the offer to remove ads: whether it was bought, how often it was shown, and whether it may be shown now.</summary>
public class NoAdsDataManager : Component
{
    const string SessionsKey = "noAdsSessions";

    public InterstitialAdsSceneTransitionInvoker? interstitialAdsSceneTransitionInvoker;

    bool _isShowedInSession;

    public event Action? NoAdsBoughtEvent;

    /// <summary>Whether neither interstitials nor banners are allowed any more.</summary>
    public bool IsBought { get; private set; }

    public string PopupName => NoAdsParams.PopupName;

    /// <summary>How often the popup was opened, starting at -1.</summary>
    public int NoAdsSessions { get => Prefs.GetInt(SessionsKey); set => Prefs.SetInt(SessionsKey, value); }

    public bool CanShowForceInter => !IsBought && _isShowedInSession;

    public bool AllProductsExists => NoAdsParams.Products is [_, ..] names && names.All(static name => Products.Named(name) != null);

    /// <summary>Whether the player has ever seen an interstitial.</summary>
    public bool CheckInterstitialCondition => HasSeenBreak(session: null);

    /// <summary>
    /// Whether to show the lobby icon. It stays during the pause after an interstitial, which is when players look for it.
    /// </summary>
    public virtual bool CanShowIcon => HasSomethingToRemove && (HasSeenBreak(AdAudience.Session) || CheckCanShowInterstitial);

    public virtual bool CanShowPopup => CanShowPopupAfterBreak && CheckCanShowInterstitial;

    /// <summary>
    /// Whether to show the popup after an interstitial. Unlike <see cref="CanShowPopup"/> it does not require that another may follow now.
    /// </summary>
    public bool CanShowPopupAfterBreak =>
        !_isShowedInSession && NoAdsSessions < NoAdsParams.MaxSessions && HasSomethingToRemove && AllProductsExists;

    public virtual bool CheckCanShowInterstitial => interstitialAdsSceneTransitionInvoker?.CanShowInterstitial ?? false;

    static AdvertisementManager Manager => Resolver.Need<AdvertisementManager>();

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    /// <summary>Whether the player still gets interstitials. A VIP does not, even without this product.</summary>
    bool HasSomethingToRemove => !IsBought && CheckInterstitialCondition && Resolver.Find<IInterstitialManager>()?.BoughtNoAds() != true;

    /// <summary>Follows the ad manager. Call it once the profile is loaded; calling it again is harmless.</summary>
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
