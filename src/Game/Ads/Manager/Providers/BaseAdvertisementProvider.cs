namespace Spindrift.Ads;

/// <summary>
/// Base of all ad providers. The manager relies on "opened" and "closed" events around each ad that was on screen; the result may come
/// before the close or after it.
/// </summary>
public abstract class BaseAdvertisementProvider : Component, IAdvertisementProvider
{
    public const string FAKE_AD_NETWORK = "fake_network";

    public event Action<InterstitialEventArgs>? InterstitialAdOpened, InterstitialAdClosed, InterstitialAdLoaded, InterstitialAdRevenuePaid;

    public event Action<RewardedEventArgs>? RewardedAdOpened, RewardedAdClosed, RewardedAdLoaded, RewardedAdRevenuePaid;

    public event Action<BannerEventArgs>? BannerAdLoaded, BannerAdShown;

    public bool initialized { get; private set; }

    public abstract bool IsShowing { get; }

    /// <summary>Whether ads can be fetched. Override it in a provider that needs no internet.</summary>
    public virtual bool IsReachable => Game.Current.Devices.Machine.IsOnline;

    public virtual InterstitialEventArgs? CurrentLoadedInterstitial => null;

    public virtual RewardedEventArgs? CurrentLoadedRewarded => null;

    // The present show. A callback is null when no result is expected.
    protected string currentRewardedLocation { get; set; } = "";
    protected Action<AdShowResult>? currentRewardedCallback { get; set; }
    protected string currentInterstitialLocation { get; set; } = "";
    protected Action<AdShowResult>? interstitialCallback { get; set; }

    // Whether a window replaces the ad, as in an editor.
    protected bool showStubWindow { get; set; }
    protected bool showInterstitalStubWindow { get; set; }

    public abstract bool IsAdsReady(string location);

    public abstract bool IsRewardedAdsReady(string location);

    public abstract void ShowAds(string location, Action<AdShowResult>? callback);

    public abstract void ShowRewardedAds(string location, Action<AdShowResult>? callback);

    public virtual void LoadBanner(string location, BannerSize size, BannerPosition position) { }

    public virtual void DestroyBanner() { }

    public virtual void PreloadRewardedAds(string? location) { }

    public virtual void PreloadInterstitialAds(string? location) { }

    public void Initialize()
    {
        if (initialized) return;
        DoInitialize();
        initialized = true;
    }

    public void Deinitialize()
    {
        if (!initialized) return;
        DoDeinitialize();
        initialized = false;
    }

    protected static RewardedEventArgs CreateFakeRewardedArgs() => new("fake", "editor", "very", Game.Current.Random.Range(0f, 1f));

    protected static InterstitialEventArgs CreateFakeInterstitialArgs() => new("fake", "editor", "very", Game.Current.Random.Range(0f, 1f));

    protected abstract void DoInitialize();

    protected abstract void DoDeinitialize();

    protected void OnInterstitialOpened(InterstitialEventArgs ad) => Events.Tell(InterstitialAdOpened, ad);

    protected void OnInterstitialClosed(InterstitialEventArgs ad) => Events.Tell(InterstitialAdClosed, ad);

    protected void OnInterstitialLoaded(InterstitialEventArgs ad) => Events.Tell(InterstitialAdLoaded, ad);

    protected void OnInterstitialPaid(InterstitialEventArgs ad) => Events.Tell(InterstitialAdRevenuePaid, ad);

    protected void OnRewardedOpened(RewardedEventArgs ad) => Events.Tell(RewardedAdOpened, ad);

    protected void OnRewardedClosed(RewardedEventArgs ad) => Events.Tell(RewardedAdClosed, ad);

    protected void OnRewardedLoaded(RewardedEventArgs ad) => Events.Tell(RewardedAdLoaded, ad);

    protected void OnRewardedPaid(RewardedEventArgs ad) => Events.Tell(RewardedAdRevenuePaid, ad);

    protected void OnBannerLoaded(BannerEventArgs banner) => Events.Tell(BannerAdLoaded, banner);

    protected void OnBannerShown(BannerEventArgs banner) => Events.Tell(BannerAdShown, banner);
}

/// <summary>A provider and the name by which the document selects it.</summary>
public sealed record AdvertisementProviderDescription(string name, BaseAdvertisementProvider provider);
