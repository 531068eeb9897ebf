namespace Spindrift.Ads;

// One ad at a time, and one answer to every request. A request that is refused here raises no event and leaves no record.
public sealed partial class AdvertisementManager
{
    const string Excluded = "Disabled for this device", Busy = "Another ad is showing";

    readonly HashSet<string> _rewardedPlacements = [];
    AdShow? _show;

    /// <summary>With the location: the provider is about to be asked.</summary>
    public event Action<AdsType, string>? AdvertisementShowStart;

    /// <summary>How a show that has started has ended. An interstitial is finished as soon as it is on the screen.</summary>
    public event Action<AdShowResult>? RewardedVideoShown, InterstitialVideoShown;

    /// <summary>Where a rewarded ad was started in this run of the game.</summary>
    public IReadOnlySet<string> RewardedPlacements => _rewardedPlacements;

    /// <summary>From the request until the ad is gone.</summary>
    public bool IsShowing => _show != null || ActiveProvider.IsShowing;

    /// <summary>The provider tells of the show that is under way as of an interstitial, whatever was asked for.</summary>
    internal bool IsShowingInterstitial => _show?.IsInterstitial ?? false;

    /// <summary>The provider has what a request for a reward would be served with.</summary>
    public bool IsRewardedLoaded(string location) =>
        ShouldShowInterstitialForReward ? ActiveProvider.IsAdsReady(location) : ActiveProvider.IsRewardedAdsReady(location);

    /// <summary>Begins when it is first waited for. Limits are the business of <see cref="IsRewardedVideoReady"/>.</summary>
    public CoroutineTask<AdShowResult> ShowRewarded(string location) => new(() => AwaitRewarded(location));

    /// <summary>Without a look at what is loaded. The callback hears whether the ad was watched to its reward.</summary>
    public void ShowRewarded(string location, Action<bool>? callback) =>
        Show(AdsType.Rewarded, location, ShouldShowInterstitialForReward, result => callback?.Invoke(result.IsFinished));

    /// <summary>Shows an interstitial. Ask <see cref="IsInterstitialAdAvailable"/> first.</summary>
    public void ShowAds(string location, Action? callback) => ShowInterstitial(location, _ => callback?.Invoke());

    /// <summary>The same, for those who must tell shown from failed.</summary>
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

    /// <summary>A second request gives way to the first, whose ad the player may be watching for its reward.</summary>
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

        // The record comes before the callback, which may ask whether a limit is reached, or for the next ad.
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
