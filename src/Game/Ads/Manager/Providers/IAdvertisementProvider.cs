namespace Spindrift.Ads;

/// <summary>Loads and shows ads. Results and events arrive on the main thread.</summary>
public interface IAdvertisementProvider
{
    event Action<InterstitialEventArgs>? InterstitialAdOpened;

    event Action<RewardedEventArgs>? RewardedAdOpened;

    /// <summary>Whether an ad fills the screen.</summary>
    bool IsShowing { get; }

    /// <summary>Shows an interstitial.</summary>
    void ShowAds(string location, Action<AdShowResult>? callback);

    void ShowRewardedAds(string location, Action<AdShowResult>? callback);

    bool IsRewardedAdsReady(string location);

    /// <summary>Whether an interstitial is ready at this location.</summary>
    bool IsAdsReady(string location);

    void Initialize();

    void Deinitialize();

    void LoadBanner(string location, BannerSize size, BannerPosition position);

    void DestroyBanner();
}

public enum BannerSize
{
    Banner = 0,
    Rectangle = 1,
    Large = 2,
    Smart = 3,
}

public enum BannerPosition
{
    Top = 0,
    Bottom = 1,
}
