namespace Spindrift.PublisherSdk;

/// <summary>The game's access to ads. Each result action is called exactly once, and every event is raised on the main thread.</summary>
public static class OrbiskAdvertising
{
    public const string AdvertisingNotInitialisedMessage = "Advertising not initialised.";

    sealed class State
    {
        public AdvertisingManager? Manager;
        public IAdNetwork? Network;
        public Action? Before, After, Rewarded;
        public Action<AdType>? Loaded, TryShow, Opened, Closed, Clicked, ShowFailed, BlockChanged;
        public Action<AdNews>? News;
    }

    public static event Action? BeforeFullScreenAdOpened { add => Own.Before += value; remove => Own.Before -= value; }

    /// <summary>Raised after a full-screen ad has opened, or has failed to open.</summary>
    public static event Action? AfterFullScreenAdOpened { add => Own.After += value; remove => Own.After -= value; }

    public static event Action<AdType>? OnAdLoaded { add => Own.Loaded += value; remove => Own.Loaded -= value; }

    public static event Action<AdType>? OnAdTryShow { add => Own.TryShow += value; remove => Own.TryShow -= value; }

    public static event Action<AdType>? OnAdOpened { add => Own.Opened += value; remove => Own.Opened -= value; }

    public static event Action<AdType>? OnAdClosed { add => Own.Closed += value; remove => Own.Closed -= value; }

    public static event Action<AdType>? OnAdClicked { add => Own.Clicked += value; remove => Own.Clicked -= value; }

    public static event Action<AdType>? OnAdShowFailed { add => Own.ShowFailed += value; remove => Own.ShowFailed -= value; }

    public static event Action? OnRewardedVideoAdRewarded { add => Own.Rewarded += value; remove => Own.Rewarded -= value; }

    /// <summary>Raised when an ad type becomes blocked or free again.</summary>
    public static event Action<AdType>? OnAdBlockChanged { add => Own.BlockChanged += value; remove => Own.BlockChanged -= value; }

    /// <summary>Raised for all news from the ad network, in order, after the SDK has handled it.</summary>
    public static event Action<AdNews>? NetworkNews { add => Own.News += value; remove => Own.News -= value; }

    /// <summary>Whether the game has an ad network at all.</summary>
    public static bool HasNetwork => Own.Network != null;

    public static bool IsReachable => Own.Network?.IsReachable ?? Game.Current.Devices.Machine.IsOnline;

    /// <summary>The banner's height in canvas units; 0 when it is not known.</summary>
    public static float BannerHeight => Own.Network?.BannerHeight ?? 0;

    public static bool IsVideoAdsShowing => Own.Manager?.IsFullScreenAdShowing ?? false;

    public static string? RewardPlacement => Own.Manager?.ProviderOf(AdType.RewardedVideo)?.Placement;

    public static string? InterstitialPlacement => Own.Manager?.ProviderOf(AdType.Interstitial)?.Placement;

    public static string? BannerPlacement => Own.Manager?.ProviderOf(AdType.Banner)?.Placement;

    static State Own => Game.Shared<State>();

    /// <summary>
    /// Whether an ad of this type is ready. Do not call it every frame: each call is reported to the analytics as a need for an ad.
    /// </summary>
    public static bool IsAdAvailable(AdType type, string placement) => Own.Manager?.ProviderOf(type)?.IsAdAvailable(placement) ?? false;

    public static void ShowRewardVideo(string placement, Action<AdActionResultType>? resultAction = null) =>
        Asked(AdType.RewardedVideo, resultAction)?.ShowAd(placement, resultAction);

    public static void ShowInterstitialVideo(string placement, Action<AdActionResultType>? resultAction = null) =>
        Asked(AdType.Interstitial, resultAction)?.ShowAd(placement, resultAction);

    /// <summary>Shows the banner now or as soon as it can be shown, until it is hidden.</summary>
    public static void DisplayBanner(string placement, Action<AdActionResultType>? resultAction = null) =>
        Asked(AdType.Banner, resultAction)?.ShowAd(placement, resultAction);

    public static void HideBanner(Action<AdActionResultType>? resultAction = null) =>
        Asked(AdType.Banner, resultAction)?.HideAd(resultAction);

    public static void LockAd(AdType type, string reason) => ManagerOr(LogLevel.Info)?.Blocker.LockAd(type, reason);

    public static void UnlockAd(AdType type, string reason) => ManagerOr(LogLevel.Info)?.Blocker.UnlockAd(type, reason);

    /// <summary>Allows or forbids loading ads of a type. It has an effect only where ads are not loaded automatically.</summary>
    public static void SetAdLoadingStatus(AdType type, bool canBeLoaded)
    {
        ref var active = ref Orbisk.Settings.AdvertisingSettings.ActiveLoadingAdModules;
        active = canBeLoaded ? active | type : active & ~type;
    }

    public static void ValidateIntegration() => ManagerOr(LogLevel.Error)?.ValidateIntegration();

    internal static void ListenTo(AdvertisingManager manager)
    {
        var own = Own;
        own.Manager = manager;
        manager.Stepped += Hear;
        manager.Blocker.Changed += type => Events.Tell(own.BlockChanged, type);
    }

    internal static void Use(IAdNetwork network) => Own.Network = network;

    internal static void Tell(AdNews news) => Events.Tell(Own.News, news);

    static void Hear(AdStep step, IMediationAdActionParams ad)
    {
        var own = Own;
        Events.Tell(step switch
        {
            AdStep.Loaded => own.Loaded,
            AdStep.TryShow => own.TryShow,
            AdStep.Show => own.Opened,
            AdStep.ShowFailed => own.ShowFailed,
            AdStep.Closed => own.Closed,
            AdStep.Clicked => own.Clicked,
            _ => null,
        }, ad.AdType);
        if (ad.AdType == AdType.Banner) return;
        Events.Tell(step switch
        {
            AdStep.TryShow => own.Before,
            AdStep.Show or AdStep.ShowFailed => own.After,
            AdStep.FullyWatched when ad.AdType == AdType.RewardedVideo => own.Rewarded,
            _ => null,
        });
    }

    static AbstractAdvertisingProvider? Asked(AdType type, Action<AdActionResultType>? resultAction)
    {
        var provider = ManagerOr(LogLevel.Error)?.ProviderOf(type);
        if (provider is null) Events.Tell(resultAction, AdActionResultType.NotAvailable);
        return provider;
    }

    static AdvertisingManager? ManagerOr(LogLevel complaint)
    {
        if (Own.Manager is null) Orbisk.Logger.Log(complaint, AdvertisingNotInitialisedMessage);
        return Own.Manager;
    }
}
