/*
 * Turns show requests into SDK calls, and the network's events into one result for each show. Each
 * full-screen format has one pending show, kept as a location and a callback in the base class;
 * EndInterstitial and EndRewarded take the callback out, so later events cannot report that show
 * again. An interstitial ends as soon as it is displayed. A rewarded ad ends once both the reward
 * and the close have been heard, in either order, or as skipped when no reward follows the close
 * in time. Initialize must come first, since it subscribes to the events.
 */
using System.Globalization;
using Spindrift.PublisherSdk;
using static Spindrift.Ads.AdvertisementEvents;

namespace Spindrift.Ads;

/// <summary>Shows ads of the publisher's SDK and follows them through the events of the ad network.</summary>
public sealed class OrbiskAdsProvider : BaseAdvertisementProvider
{
    public const string Name = "Orbisk";

    /// <summary>Real seconds after closing during which a reward may still arrive.</summary>
    public const float SKIP_RESULT_TIMEOUT = 1;

    /// <summary>
    /// Passed to the diagnostics as the previous network when the next banner loads.
    /// </summary>
    string _bannerNetwork = "none";
    RewardedEventArgs? _loadedRewarded;
    InterstitialEventArgs? _loadedInterstitial;
    /// <summary>
    /// A reward that was earned while the ad was still open, held until the close; null if there is
    /// none.
    /// </summary>
    AdShowResult? _resultOnClose;
    /// <summary>
    /// Set only between a close without a reward and the end of that show.
    /// </summary>
    Routine? _skipWait;
    /// <summary>
    /// Lets a reward that arrives after the close end the show at once. Reset by each new show.
    /// </summary>
    bool _isRewardedClosed;

    /// <summary>Raised when a form or page that blocks ads has opened or closed, which changes what can be shown.</summary>
    public event Action? BlockChanged;

    /// <summary>
    /// A pending callback counts as showing from the request on, which is why the show methods
    /// replace a null callback with an empty one. An interstitial gives up its callback when
    /// displayed; from then on the answer rests on IsVideoAdsShowing.
    /// </summary>
    public override bool IsShowing => interstitialCallback != null || currentRewardedCallback != null || OrbiskAdvertising.IsVideoAdsShowing;

    public override bool IsReachable => OrbiskAdvertising.IsReachable;

    public override RewardedEventArgs? CurrentLoadedRewarded => _loadedRewarded;

    public override InterstitialEventArgs? CurrentLoadedInterstitial => _loadedInterstitial;

    public override bool IsAdsReady(string location) => OrbiskAdvertising.IsAdAvailable(AdType.Interstitial, location);

    public override bool IsRewardedAdsReady(string location)
    {
        var isReady = OrbiskAdvertising.IsAdAvailable(AdType.RewardedVideo, location);
        DebugConsole.Log($"OrbiskAdsProvider::IsRewardedAdsReady {location} {isReady} (OrbiskAdvertising)");
        return isReady;
    }

    public override void ShowAds(string location, Action<AdShowResult>? callback)
    {
        if (Refuses(location, callback)) return;
        // Ends an unfinished show before its location and callback are overwritten; otherwise its
        // caller would never get a result.
        EndInterstitial(Replaced(currentInterstitialLocation));
        (currentInterstitialLocation, interstitialCallback) = (location, callback ?? (static _ => { }));
        // Only refusals are handled here. Success and display failures arrive through Hear.
        OrbiskAdvertising.ShowInterstitialVideo(location, result => OnRefusal(result, location, EndInterstitial));
    }

    public override void ShowRewardedAds(string location, Action<AdShowResult>? callback)
    {
        if (Refuses(location, callback)) return;
        // If the earlier ad has already earned its reward but its close was not heard, its caller
        // still gets Finished and not a failure.
        EndRewarded(_resultOnClose ?? Replaced(currentRewardedLocation));
        (currentRewardedLocation, currentRewardedCallback, _isRewardedClosed) = (location, callback ?? (static _ => { }), false);
        OrbiskAdvertising.ShowRewardVideo(location, result => OnRefusal(result, location, EndRewarded));
    }

    public override void LoadBanner(string location, BannerSize size, BannerPosition position)
    {
        if (initialized && OrbiskAdvertising.HasNetwork) OrbiskAdvertising.DisplayBanner(location);
    }

    public override void DestroyBanner()
    {
        if (OrbiskAdvertising.HasNetwork) OrbiskAdvertising.HideBanner();
    }

    protected override void DoInitialize()
    {
        OrbiskAdvertising.NetworkNews += Hear;
        OrbiskAdvertising.OnAdBlockChanged += OnBlockChanged;
    }

    protected override void DoDeinitialize()
    {
        DestroyBanner();
        OrbiskAdvertising.NetworkNews -= Hear;
        OrbiskAdvertising.OnAdBlockChanged -= OnBlockChanged;
        // The events are already unsubscribed, so nothing else would answer the shows still
        // pending.
        EndInterstitial(NotInitialized(currentInterstitialLocation));
        EndRewarded(NotInitialized(currentRewardedLocation));
    }

    static AdShowResult NotInitialized(string location) => AdShowResult.Failure(location, "Not initialized", FAKE_AD_NETWORK);

    static AdShowResult Replaced(string location) => AdShowResult.Failure(location, "Replaced by a newer request");

    /// <summary>
    /// Also used when an ad is hidden without having been displayed; if the news has no error, the
    /// code is ERROR_CODE_UNKNOWN.
    /// </summary>
    static AdShowResult Failed(string location, AdNews news) =>
        new(location, AdsResult.Failed, news.Error?.Code ?? AdShowResult.ERROR_CODE_UNKNOWN, news.Error?.Message, news.Info?.NetworkName);

    /// <summary>Reports the two failures for which the network sends no event, since the request never reached it.</summary>
    static void OnRefusal(AdActionResultType result, string location, Action<AdShowResult> end)
    {
        if (result is AdActionResultType.NoInternet or AdActionResultType.NotAvailable) end(AdShowResult.Failure(location, $"{result}"));
    }

    /// <summary>
    /// When it returns true, the callback has already been told, so the caller must only return.
    /// </summary>
    bool Refuses(string location, Action<AdShowResult>? callback)
    {
        if (!initialized) Events.Tell(callback, NotInitialized(location));
        return !initialized;
    }

    void OnBlockChanged(AdType type) => Events.Tell(BlockChanged);

    void Hear(AdNews news)
    {
        // Comes before the handlers, so that a crash in one of them is reported with this ad's
        // details.
        if (news is { What: AdHappening.Displayed or AdHappening.Hidden, Format: not AdFormat.Banner }) AdDiagnostics.FullScreen(news);
        if (news.Format == AdFormat.Rewarded) HearRewarded(news);
        else if (news.Format == AdFormat.Interstitial) HearInterstitial(news);
        else HearBanner(news);
    }

    void HearBanner(AdNews news)
    {
        // A banner may load before it is asked for.
        var location = OrbiskAdvertising.BannerPlacement is { Length: > 0 } shown ? shown : BannerManager.Placement;
        if (news.What == AdHappening.Loaded)
        {
            // The old network goes in as the previous one and the new one is kept for the next
            // load.
            _bannerNetwork = AdDiagnostics.Banner(news.Info, _bannerNetwork);
            OnBannerLoaded(new(location));
        }
        else if (news.What == AdHappening.RevenuePaid)
        {
            // A banner counts as shown when its revenue is reported.
            OnBannerShown(new(location));
            TellOfImpression(news.Info, location);
        }
    }

    void HearInterstitial(AdNews news)
    {
        // The location is that of the request, not the network's placement. Ending a show clears
        // only the callback, so revenue reported afterwards still finds its location.
        var (info, location) = (news.Info, currentInterstitialLocation);
        var ad = new InterstitialEventArgs(info?.NetworkName, info?.Placement, info?.CreativeIdentifier, (float)(info?.Revenue ?? 0));
        switch (news.What)
        {
            case AdHappening.Loaded:
                OnInterstitialLoaded(_loadedInterstitial = ad);
                break;
            case AdHappening.Displayed:
                // Listeners hear of the opening before the caller gets its result.
                OnInterstitialOpened(ad);
                EndInterstitial(new(location, AdsResult.Finished, ad.network));
                break;
            case AdHappening.DisplayFailed:
                EndInterstitial(Failed(location, news));
                break;
            case AdHappening.Hidden:
                EndInterstitial(Failed(location, news));        // no effect if it was displayed, since that has ended the show
                OnInterstitialClosed(ad);
                break;
            case AdHappening.RevenuePaid:
                // Without info there is no revenue to report, so the paid event is left out too.
                if (TellOfImpression(info, location)) OnInterstitialPaid(ad);
                break;
        }
    }

    void HearRewarded(AdNews news)
    {
        var (info, location) = (news.Info, currentRewardedLocation);
        var ad = new RewardedEventArgs(info?.NetworkName, info?.Placement, info?.CreativeIdentifier, (float)(info?.Revenue ?? 0));
        switch (news.What)
        {
            case AdHappening.Loaded:
                DebugConsole.Log($"OrbiskAdsProvider::RewardedVideoAdLoadedEvent {info?.AdUnitIdentifier} {ad.placement} {ad.revenue}");
                OnRewardedLoaded(_loadedRewarded = ad);
                break;
            case AdHappening.Displayed:
                OnRewardedOpened(ad);
                break;
            case AdHappening.DisplayFailed:
                DebugConsole.Log($"OrbiskAdsProvider::RewardedVideoAdShowFailed, error {news.Error?.Message} network {ad.network}");
                EndRewarded(Failed(location, news));
                break;
            // A reward that comes after the show has ended, such as one later than the timeout, is
            // ignored: its caller has already been told of a skip.
            case AdHappening.ReceivedReward when currentRewardedCallback != null:
                DebugConsole.Log($"OrbiskAdsProvider::RewardedVideoAdRewardedEvent at {ad.placement}");
                _resultOnClose = new(location, AdsResult.Finished, ad.network);
                // If the ad closes and the reward comes 0.4 seconds later, the show finishes here
                // and the wait is stopped. With no reward it ends as skipped after
                // SKIP_RESULT_TIMEOUT.
                if (_isRewardedClosed) EndRewarded(_resultOnClose);
                break;
            case AdHappening.Hidden:
                DebugConsole.Log("OrbiskAdsProvider::RewardedVideoAdClosedEvent");
                _isRewardedClosed = true;
                OnRewardedClosed(ad);
                // With the reward in hand the show ends now. If neither a reward nor a callback is
                // left, the show has ended already and needs no wait.
                if (_resultOnClose != null) EndRewarded(_resultOnClose);
                else if (currentRewardedCallback != null) _skipWait = Run(WaitAndFinishWithSkip(ad.network));
                break;
            case AdHappening.RevenuePaid:
                if (TellOfImpression(info, location)) OnRewardedPaid(ad);
                break;
        }
    }

    IEnumerator WaitAndFinishWithSkip(string? network)
    {
        yield return Wait.RealSeconds(SKIP_RESULT_TIMEOUT);
        DebugConsole.Log("OrbiskAdsProvider::WaitAndFinishWithSkip, skipped");
        // Cleared first, so that EndRewarded does not stop the routine from which it is called.
        _skipWait = null;
        EndRewarded(new(currentRewardedLocation, AdsResult.Skipped, network));
    }

    /// <summary>
    /// The callback is taken out before it is called, so it can start the next interstitial without
    /// having that one's callback cleared afterwards.
    /// </summary>
    void EndInterstitial(AdShowResult result)
    {
        (var callback, interstitialCallback) = (interstitialCallback, null);
        Events.Tell(callback, result);
    }

    void EndRewarded(AdShowResult result)
    {
        // Without this, the wait of a finished show could end the next one as skipped.
        _skipWait?.Stop();
        (var callback, currentRewardedCallback, _resultOnClose, _skipWait) = (currentRewardedCallback, null, null, null);
        Events.Tell(callback, result);
    }

    /// <summary>
    /// Returns whether there was info to pass on; the full-screen handlers raise their paid events
    /// only then. Revenue is written with nine decimals and a point in every culture, so 0.0123
    /// becomes 0.012300000.
    /// </summary>
    bool TellOfImpression(AdInfo? info, string location)
    {
        DebugConsole.Log($"OrbiskAdsProvider: OnAdRevenuePaidGThread {(info is null ? "info is null" : $"impressionData = {info}")}");
        if (info is null) return false;
        Resolver.Find<IGameEventObserverble>()?.Notify(Impression.Success, new(this, new Dictionary<string, string>
        {
            [Impression.Args.Provider] = "AppLovin", [Impression.Args.Network] = info.NetworkName,
            [Impression.Args.Unit] = info.AdUnitIdentifier, [Impression.Args.Location] = location,
            [Impression.Args.Format] = info.NetworkPlacement, [Impression.Args.Currency] = "USD",
            [Impression.Args.Value] = info.Revenue.ToString("F9", CultureInfo.InvariantCulture),
        }));
        return true;
    }
}
