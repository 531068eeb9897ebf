/*
 * Connects a subclass to two sources of ad events: the manager, for starts and results, and the
 * active provider, for what happens to the ad itself. The constructor subscribes to both, and a
 * change of provider moves the second set of handlers to the new one. The manager raises the start
 * before it asks the provider for the ad, so the current location is already set when that ad
 * opens.
 */
namespace Spindrift.Ads;

/// <summary>Base of classes that follow the ad events of the manager and its active provider for as long as the manager exists.</summary>
public abstract class BaseAdvertisementManagerExtension
{
    /// <summary>
    /// Handlers are attached before the constructor body of a subclass runs, though after its field
    /// initializers. State that an override uses must therefore be set in an initializer.
    /// </summary>
    protected BaseAdvertisementManagerExtension(AdvertisementManager manager)
    {
        this.manager = manager;
        manager.ActiveProviderChanged += previous =>
        {
            Leave(previous);
            // The manager stores the new provider before it raises the event, so ActiveProvider is
            // no longer the previous one here.
            Follow(manager.ActiveProvider);
        };
        manager.AdvertisementShowStart += OnAdvertisementShowStart;
        manager.InterstitialVideoShown += OnInterstitialVideoShown;
        manager.RewardedVideoShown += OnRewardedVideoShown;
        // The event only reports later changes, so the provider that is active now has to be
        // followed explicitly.
        Follow(manager.ActiveProvider);
    }

    protected AdvertisementManager manager { get; }

    /// <summary>Location of the last interstitial that was started.</summary>
    protected string CurrentInterstitialLocation { get; private set; } = "";

    /// <summary>Location of the last rewarded ad that was started.</summary>
    protected string CurrentRewardedLocation { get; private set; } = "";

    /// <summary>
    /// An override must call this method, or later events carry the location of an earlier ad. A
    /// rewarded request served by an interstitial still arrives as Rewarded and changes only the
    /// rewarded location.
    /// </summary>
    protected virtual void OnAdvertisementShowStart(AdsType type, string location)
    {
        if (type == AdsType.Interstitial) CurrentInterstitialLocation = location;
        else if (type == AdsType.Rewarded) CurrentRewardedLocation = location;
    }

    protected virtual void OnRewardedVideoShown(AdShowResult result) { }

    protected virtual void OnRewardedOpened(RewardedEventArgs ad) { }

    protected virtual void OnRewardedRevenuePaid(RewardedEventArgs ad) { }

    protected virtual void OnRewardedClosed(RewardedEventArgs ad) { }

    protected virtual void OnInterstitialVideoShown(AdShowResult result) { }

    protected virtual void OnInterstitialOpened(InterstitialEventArgs ad) { }

    protected virtual void OnInterstitialRevenuePaid(InterstitialEventArgs ad) { }

    protected virtual void OnInterstitialClosed(InterstitialEventArgs ad) { }

    protected virtual void OnBannerLoaded(BannerEventArgs banner) { }

    protected virtual void OnBannerShown(BannerEventArgs banner) { }

    void Follow(BaseAdvertisementProvider provider)
    {
        provider.RewardedAdOpened += OnRewardedOpened;
        provider.InterstitialAdOpened += OnInterstitialOpened;
        provider.RewardedAdRevenuePaid += OnRewardedRevenuePaid;
        provider.InterstitialAdRevenuePaid += OnInterstitialRevenuePaid;
        provider.BannerAdLoaded += OnBannerLoaded;
        provider.BannerAdShown += OnBannerShown;
        provider.RewardedAdClosed += OnRewardedClosed;
        provider.InterstitialAdClosed += OnInterstitialClosed;
    }

    /// <summary>
    /// Must undo every subscription made in Follow. If one were left out, a change from provider A
    /// to B and back to A would deliver that event of A twice.
    /// </summary>
    void Leave(BaseAdvertisementProvider provider)
    {
        provider.RewardedAdOpened -= OnRewardedOpened;
        provider.InterstitialAdOpened -= OnInterstitialOpened;
        provider.RewardedAdRevenuePaid -= OnRewardedRevenuePaid;
        provider.InterstitialAdRevenuePaid -= OnInterstitialRevenuePaid;
        provider.BannerAdLoaded -= OnBannerLoaded;
        provider.BannerAdShown -= OnBannerShown;
        provider.RewardedAdClosed -= OnRewardedClosed;
        provider.InterstitialAdClosed -= OnInterstitialClosed;
    }
}
