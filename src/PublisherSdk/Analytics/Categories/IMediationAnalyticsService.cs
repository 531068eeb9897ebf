/*
 * Distributes mediation events to back ends that were registered here directly, not found through
 * the service locator. Ad steps go to the back ends added for the ad's type, while mediation
 * starts and adapter requests go to a second list without types. Registration has to come first,
 * since nothing is kept for back ends added later. Most calls also leave a line in the log.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports the start of a mediation, and every step of an ad. The advertising module uses it.</summary>
public interface IMediationAnalyticsService : IMediationAdsAnalytics, IMediationInitializationAnalytics
{
    /// <summary>Adds a back end for ads of one type. Ignored for types that the advertising settings leave out.</summary>
    void AddAnalyticsAds(IMediationAdsAnalytics analytics, AdType adType);

    /// <summary>
    /// Takes no ad type, and the advertising settings are not consulted.
    /// </summary>
    void AddMediationInitializationAnalytics(IMediationInitializationAnalytics analytics);
}

public interface IMediationAdsAnalytics
{
    void SendAd(AdStep step, IAdActionParams ad);
}

public interface IMediationInitializationAnalytics
{
    void SendMediationInit(MediationInitStep step, string mediationName, string version);

    /// <summary>
    /// The empty body lets a back end report mediation starts without dealing with adapter
    /// requests.
    /// </summary>
    void SendCustomAdapterAdRequest(AdapterRequestStep step, CustomAdapterRequestAdData request) { }
}

public enum MediationInitStep
{
    Start,
    Success,
    Fail,
}

public enum AdapterRequestStep
{
    Start,
    Success,
    Fail,
    Timeout,
}

/// <summary>A request to a network that bids before the mediation loads an ad.</summary>
public sealed record CustomAdapterRequestAdData(string Mediation, string Adapter, AdType AdType, string AdUnitId)
{
    /// <summary>Seconds until the network answered.</summary>
    public float Time { get; init; }

    public int ErrorCode { get; init; }

    public string ErrorMessage { get; init; } = "";

    public IReadOnlyDictionary<string, object>? Data { get; init; }
}

sealed class MediationAnalyticsService : IMediationAnalyticsService
{
    readonly ByAdType<IMediationAdsAnalytics> _ads = new();
    /// <summary>
    /// Uses AdType.None as its only key, both for adding and for sending, because a mediation start
    /// belongs to no ad type.
    /// </summary>
    readonly ByAdType<IMediationInitializationAnalytics> _starts = new();

    public void AddAnalyticsAds(IMediationAdsAnalytics analytics, AdType adType)
    {
        // Refuses the hub itself, which would otherwise forward to itself without end. One back
        // end may be added for several types; the same pair of type and back end is kept once.
        if (analytics is IMediationAnalyticsService || !Orbisk.Settings.AdvertisingSettings.IsAdTypeEnabled(adType)) return;
        _ads.Add(analytics, adType);
    }

    public void AddMediationInitializationAnalytics(IMediationInitializationAnalytics analytics)
    {
        if (analytics is not IMediationAnalyticsService) _starts.Add(analytics, AdType.None);
    }

    public void SendAd(AdStep step, IAdActionParams ad)
    {
        // These four steps are left out of the log only; the back ends still receive them.
        if (step is not (AdStep.Needed or AdStep.TryDestroy or AdStep.Destroy or AdStep.DestroyFailed))
            Note(() => $"SendAd{step}: Mediation: {ad.MediationName}, AdType: {ad.AdType}");
        _ads.Each(ad.AdType, backEnd => backEnd.SendAd(step, ad));
    }

    public void SendMediationInit(MediationInitStep step, string mediationName, string version)
    {
        // Start adds no suffix, so the log shows "SendMediationInit: name" for it and
        // "SendMediationInitSuccess: name" for Success.
        Note(() => $"SendMediationInit{(step == MediationInitStep.Start ? "" : step)}: {mediationName}");
        _starts.Each(AdType.None, backEnd => backEnd.SendMediationInit(step, mediationName, version));
    }

    public void SendCustomAdapterAdRequest(AdapterRequestStep step, CustomAdapterRequestAdData request)
    {
        Note(() =>
            $"SendCustomAdapterAdRequest{step}: Mediation: {request.Mediation}, Adapter: {request.Adapter}, AdType: {request.AdType}");
        // Sent under None, not under the request's own type: a request for a banner reaches the
        // same back ends as one for an interstitial.
        _starts.Each(AdType.None, backEnd => backEnd.SendCustomAdapterAdRequest(step, request));
    }

    /// <summary>
    /// Wraps the text in a second function, so it is put together only if the logger asks for it.
    /// </summary>
    static void Note(Func<string> text) => Orbisk.Logger.LogInfo(() => "MediationAnalyticsService: " + text());
}
