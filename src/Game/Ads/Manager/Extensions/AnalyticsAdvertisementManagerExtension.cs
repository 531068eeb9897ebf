/*
 * Turns ad callbacks into named game events. The base class subscribes to the manager and the
 * provider; each override here picks a name, builds the arguments with At or Of and passes both to
 * Send. TryShow and Shown follow the requested type, but Opened, Paid and Closed follow what the
 * provider reports, so a rewarded request served by an interstitial can yield both kinds.
 */
using static Spindrift.Ads.AdvertisementEvents;

namespace Spindrift.Ads;

/// <summary>Sends game events about ads.</summary>
public sealed class AnalyticsAdvertisementManagerExtension(AdvertisementManager manager) : BaseAdvertisementManagerExtension(manager)
{
    protected override void OnAdvertisementShowStart(AdsType type, string location)
    {
        base.OnAdvertisementShowStart(type, location);
        // Without this check a banner would take the second branch and be sent as an interstitial.
        if (type != AdsType.Banner) Send(type == AdsType.Rewarded ? Rewarded.TryShow : Interstitial.TryShow, At(location));
    }

    protected override void OnRewardedOpened(RewardedEventArgs ad) => Send(Rewarded.Opened, At(CurrentRewardedLocation, ad.network));

    protected override void OnRewardedRevenuePaid(RewardedEventArgs ad) => Send(Rewarded.Paid, At(CurrentRewardedLocation));

    protected override void OnRewardedClosed(RewardedEventArgs ad) => Send(Rewarded.Closed, At(CurrentRewardedLocation, ad.network));

    protected override void OnRewardedVideoShown(AdShowResult result) => Send(Rewarded.Shown, Of(CurrentRewardedLocation, result));

    protected override void OnInterstitialOpened(InterstitialEventArgs ad) =>
        Send(Interstitial.Opened, At(CurrentInterstitialLocation, ad.network));

    protected override void OnInterstitialRevenuePaid(InterstitialEventArgs ad) =>
        Send(Interstitial.Paid, At(CurrentInterstitialLocation, ad.network));

    protected override void OnInterstitialClosed(InterstitialEventArgs ad) =>
        Send(Interstitial.Closed, At(CurrentInterstitialLocation, ad.network));

    protected override void OnInterstitialVideoShown(AdShowResult result) =>
        Send(Interstitial.Shown, Of(CurrentInterstitialLocation, result));

    protected override void OnBannerLoaded(BannerEventArgs banner) => Send(Banner.Loaded, At(banner.location));

    protected override void OnBannerShown(BannerEventArgs banner) => Send(Banner.Shown, At(banner.location));

    static Dictionary<string, string> At(string location) => new() { [ShowArgs.Location] = location };

    /// <summary>
    /// Copies the one-key dictionary and adds the network. Null becomes empty text, so the key is
    /// present either way.
    /// </summary>
    static Dictionary<string, string> At(string location, string? network) => new(At(location)) { [ShowArgs.AdNetwork] = network ?? "" };

    /// <summary>
    /// For example, a failure with the reason "No answer" and the default network gives result
    /// "Failed", code -1, that description and ad_network "no_network".
    /// </summary>
    static Dictionary<string, string> Of(string location, AdShowResult result) => new(At(location, result.adNetwork))
    {
        [ShowArgs.Result] = result.result.ToString(),
        [ShowArgs.Code] = result.errorCode.ToString(StringTools.culture),
        [ShowArgs.Description] = result.errorDescription ?? "",
    };

    /// <summary>
    /// The receiver is looked up for each event, so one registered later gets the events from then
    /// on. With none, the event is dropped.
    /// </summary>
    void Send(string name, Dictionary<string, string> args) => Resolver.Find<IGameEventObserverble>()?.Notify(name, new(this, args));
}
