namespace Spindrift.Ads;

// Shows one ad at a time and answers every request once. A request that is refused here raises no event and leaves no record.
public sealed partial class AdvertisementManager
{
    const string Excluded = "Disabled for this device", Busy = "Another ad is showing";

    readonly HashSet<string> _rewardedPlacements = [];
    AdShow? _show;

    /// <summary>Raised just before the provider is asked for an ad, with the location.</summary>
    public event Action<AdsType, string>? AdvertisementShowStart;

    /// <summary>Raised when a show has ended, with its result. An interstitial counts as finished as soon as it is on screen.</summary>
    public event Action<AdShowResult>? RewardedVideoShown, InterstitialVideoShown;

    /// <summary>Locations at which a rewarded ad was started since the game was launched.</summary>
    public IReadOnlySet<string> RewardedPlacements => _rewardedPlacements;

    /// <summary>Whether an ad is being requested or shown.</summary>
    public bool IsShowing => _show != null || ActiveProvider.IsShowing;

    /// <summary>Whether the present show is an interstitial for the provider, even if a rewarded ad was requested.</summary>
    internal bool IsShowingInterstitial => _show?.IsInterstitial ?? false;

    /// <summary>Whether the provider has loaded what a request for a rewarded ad would show.</summary>
    public bool IsRewardedLoaded(string location) =>
        ShouldShowInterstitialForReward ? ActiveProvider.IsAdsReady(location) : ActiveProvider.IsRewardedAdsReady(location);

    /// <summary>Shows a rewarded ad once the task is awaited. It does not check limits: see <see cref="IsRewardedVideoReady"/>.</summary>
    public CoroutineTask<AdShowResult> ShowRewarded(string location) => new(() => AwaitRewarded(location));

    /// <summary>Shows a rewarded ad without checking whether one is loaded. The callback is told whether the reward was earned.</summary>
    public void ShowRewarded(string location, Action<bool>? callback) =>
        Show(AdsType.Rewarded, location, ShouldShowInterstitialForReward, result => callback?.Invoke(result.IsFinished));

    /// <summary>Shows an interstitial. Ask <see cref="IsInterstitialAdAvailable"/> first.</summary>
    public void ShowAds(string location, Action? callback) => ShowInterstitial(location, _ => callback?.Invoke());

    /// <summary>Shows an interstitial and reports whether it was shown or has failed.</summary>
    public void ShowInterstitial(string location, Action<AdShowResult> callback) =>
        Show(AdsType.Interstitial, location, asInterstitial: true, callback);

    public void LoadBanner(string location, BannerSize size, BannerPosition position)
    {
        if (ShouldPreloadBannerAds) ActiveProvider.LoadBanner(location, size, position);
    }

    public void DestroyBanner() => ActiveProvider.DestroyBanner();

    protected override void Disable()
    {
        _isReadinessDue = false;
        if (!Game.IsQuitting) _show?.GiveUp("Ads have ended");
    }

    IEnumerator AwaitRewarded(string location)
    {
        AdShowResult? outcome = null;
        if (IsRewardedLoaded(location)) Show(AdsType.Rewarded, location, ShouldShowInterstitialForReward, result => outcome = result);
        else outcome = AdShowResult.NotAvailable(location);
        while (outcome is null) yield return null;
        yield return CoroutineTask<AdShowResult>.FromResult(outcome);
    }

    /// <summary>Starts a show. If one is running, the new request fails, since the player may be watching that ad for its reward.</summary>
    void Show(AdsType type, string location, bool asInterstitial, Action<AdShowResult> callback)
    {
        if (!EnabledForDevice || _show != null)
        {
            Events.Tell(callback, AdShowResult.Failure(location, EnabledForDevice ? Busy : Excluded));
            return;
        }
        var isRewarded = type == AdsType.Rewarded;
        var show = _show = new AdShow(ActiveProvider, location, asInterstitial, Answer, OnShowEnded);
        if (isRewarded) _rewardedPlacements.Add(location);
        Events.Tell(AdvertisementShowStart, type, location);
        DebugConsole.Log(isRewarded
            ? $"AdvertisementManager::ShowRewarded, location {location} will show interstitial instead: {asInterstitial}"
            : $"AdvertisementManager::ShowAds, location {location}");
        CheckReadiness();
        show.Begin(this);

        // The record is written before the callback, which may check a limit or ask for the next ad.
        void Answer(AdShowResult result)
        {
            DebugConsole.Log($"AdvertisementManager::{(isRewarded ? "OnVideoShown" : "OnInterstitialShown")}, result = {result.result}");
            CheckReadiness();
            Events.Tell(isRewarded ? RewardedVideoShown : InterstitialVideoShown, result);
            Events.Tell(callback, result);
        }
    }

    void OnShowEnded()
    {
        _show = null;
        CheckReadiness();
    }
}
