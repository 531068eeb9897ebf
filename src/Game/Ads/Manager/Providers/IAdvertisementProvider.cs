namespace Spindrift.Ads;

/// <summary>What brings ads to the screen. It answers and raises its events on the main thread.</summary>
public interface IAdvertisementProvider
{
    event Action<InterstitialEventArgs>? InterstitialAdOpened;

    event Action<RewardedEventArgs>? RewardedAdOpened;

    /// <summary>An ad fills the screen.</summary>
    bool IsShowing { get; }

    /// <summary>Shows an interstitial.</summary>
    void ShowAds(string location, Action<AdShowResult>? callback);

    void ShowRewardedAds(string location, Action<AdShowResult>? callback);

    bool IsRewardedAdsReady(string location);

    /// <summary>Of an interstitial.</summary>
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
