/*
 * Turns one step in the life of an ad into one analytics event. SendAd drops the steps that the
 * back end did not choose, takes the event name and parameter keys from Of or OfBanner, fills in
 * each key through Value and sends the result. The only state that changes is _lastNeeded, with
 * which IsNews holds back repeated answers to requests for an ad; level events empty it through
 * the subscription made in the constructor. A new parameter needs both a key in a table and a case
 * in Value.
 */
using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>Reports the steps of one type of ad together with the counters of that type. Each back end chooses its steps.</summary>
public sealed class AdReports : IMediationAdsAnalytics
{
    /// <summary>Stands for everything that the network tells about an impression.</summary>
    const string Impression = "*";

    static readonly string[] s_ofShow = ["med", "ad_network", "num", "placement", "creative_id"];
    static readonly string[] s_ofDestroy = ["med", "ad_network", "num", "adUnitId", "creative_id", "revenue"];

    readonly IAnalytics _analytics;
    readonly AdStep[] _steps;
    readonly Dictionary<(string Mediation, string Placement), (double Time, bool IsAdCached)> _lastNeeded = [];

    public AdReports(IAnalytics analytics, IGameEventsAnalyticsService levels, params AdStep[] steps)
    {
        (_analytics, _steps) = (analytics, steps);
        // The delegate is bound to this dictionary object, so _lastNeeded must be emptied and
        // never replaced, or the hub would go on clearing the old one.
        levels.OnAnyEventSent += _lastNeeded.Clear;
    }

    /// <summary>The steps after which the back end flushes its queue.</summary>
    public AdStep[] Forced { get; init; } = [AdStep.Clicked];

    public void SendAd(AdStep step, IAdActionParams ad)
    {
        // A null from Of or OfBanner fails the pattern and ends the method, so a chosen step
        // without a table entry sends nothing. TryShow of a banner is such a case.
        if (Array.IndexOf(_steps, step) < 0 || (ad.AdType == AdType.Banner ? OfBanner(step) : Of(step)) is not var (name, keys)) return;
        // FullyWatched is reported for rewarded video alone. IsNews stands last because it also
        // records the result, which must happen only for a request that is about to be sent.
        if (step == AdStep.FullyWatched && ad.AdType != AdType.RewardedVideo || step == AdStep.Needed && !IsNews(ad)) return;
        var mediated = ad as IMediationAdActionParams;
        Dictionary<string, object> parameters = [];
        // The order of the keys matters for "ilrd": the impression data may overwrite "med", which
        // is set before it, but "num" and "creative_id" come later and replace what the network
        // gave.
        foreach (var key in keys)
        {
            if (key != Impression) parameters[key] = Value(key, step, ad, mediated);
            else if (mediated != null) CSharpUtility.Add(parameters, mediated.GetImpressionParameters(), overwrite: true);
        }
        // Value turns a missing ad unit into an empty string, which the destroy events leave out
        // and the others keep. The comparison relies on the numeric order of AdStep, so reordering
        // that enum changes which events are affected.
        if (step >= AdStep.TryDestroy && string.IsNullOrEmpty(mediated?.AdUnitId)) parameters.Remove("adUnitId");
        _analytics.SendEvent($"ad_{WordFor(ad.AdType)}_{name}", parameters, Array.IndexOf(Forced, step) >= 0);
    }

    /// <summary>The word that stands for an ad type in event names.</summary>
    internal static string WordFor(AdType type) => type switch
    {
        AdType.RewardedVideo => "reward",
        AdType.Interstitial => "inter",
        AdType.Banner => "banner",
        _ => "unknown",
    };

    static (string Name, string[] Keys)? Of(AdStep step) => step switch
    {
        AdStep.Requested => ("request", ["med", "adUnitId", "num", "retry"]),
        AdStep.Loaded => ("response", ["med", "ad_network", "adUnitId", "num", "retry", "revenue", "creative_id"]),
        AdStep.LoadFailed => ("response_error", ["med", "adUnitId", "num", "retry", "errcode", "errtext"]),
        AdStep.Needed => ("needed", ["med", "num", "ad_in_cache", "placement"]),
        AdStep.TryShow => ("try_show", [.. s_ofShow, "volume_music_value", "volume_music_muted"]),
        AdStep.Show => ("show", s_ofShow),
        AdStep.ShowFailed => ("show_error", ["med", "ad_network", "num", "placement", "errcode", "errtext", "creative_id"]),
        AdStep.FullyWatched => ("full", s_ofShow),
        AdStep.Closed => ("close", s_ofShow),
        AdStep.AutoClosed => ("auto_close", s_ofShow),
        AdStep.Clicked => ("click", s_ofShow),
        AdStep.ImpressionReceived => ("ilrd", ["med", Impression, "num", "creative_id"]),
        AdStep.TryDestroy => ("try_destroy", s_ofDestroy),
        AdStep.Destroy => ("destroy", s_ofDestroy),
        AdStep.DestroyFailed => ("destroy_error", [.. s_ofDestroy, "errcode", "errtext"]),
        _ => null,
    };

    /// <summary>
    /// Show and Closed share the event "visible", and Value tells them apart as "on" and "off".
    /// Failures, clicks and impressions use the same keys as other ad types.
    /// </summary>
    static (string Name, string[] Keys)? OfBanner(AdStep step) => step switch
    {
        AdStep.Requested => ("request", ["med"]),
        AdStep.Loaded => ("response", ["med", "ad_network", "num", "retry", "creative_id"]),
        AdStep.Show or AdStep.Closed => ("visible", ["visible", "placement"]),
        AdStep.LoadFailed or AdStep.Clicked or AdStep.ImpressionReceived => Of(step),
        _ => null,
    };

    /// <summary>
    /// Each key in the tables needs a case here, since an unknown one throws. Without mediation
    /// data, the ad unit becomes empty and the revenue 0.
    /// </summary>
    static object Value(string key, AdStep step, IAdActionParams ad, IMediationAdActionParams? mediated) => key switch
    {
        "med" => ad.MediationName,
        "ad_network" => ad.AdNetworkName,
        "num" => ad.ShowInSessionCount,
        "retry" => ad.RetryCount,
        "errcode" => ad.ErrorCode,
        "errtext" => ad.ErrorMessage,
        "placement" => ad.Placement,
        "creative_id" => ad.CreativeId,
        "adUnitId" => mediated?.AdUnitId ?? "",
        "revenue" => mediated?.Revenue ?? 0,
        "ad_in_cache" => IsCached(ad) ? 1 : 0,
        "visible" => step == AdStep.Show ? "on" : "off",
        "volume_music_value" => SoundUtility.Volume.ToString(CultureInfo.InvariantCulture),
        "volume_music_muted" => SoundUtility.IsMuted,
        _ => throw new ArgumentOutOfRangeException(nameof(key), key, null),
    };

    static bool IsCached(IAdActionParams ad) => ad.ActionResultType != AdActionResultType.NotAvailable;

    /// <summary>
    /// Whether the result of a request for an ad is worth reporting. The game asks often, so the same result counts again only after a
    /// while or in another level.
    /// </summary>
    bool IsNews(IAdActionParams ad)
    {
        // An unchanged result is held back for 15 seconds for interstitials and 60 for other
        // types. If an interstitial result was reported at second 100, the same one is dropped at
        // 110 and 115 but sent at 116; a change between cached and not cached is sent at once.
        var (place, seconds) = ((ad.MediationName, ad.Placement), ad.AdType == AdType.Interstitial ? 15 : 60);
        if (_lastNeeded.TryGetValue(place, out var last) && last.IsAdCached == IsCached(ad) && Time.Real - last.Time <= seconds)
            return false;
        // Only reported results are stored, so requests that are held back do not prolong the
        // wait.
        _lastNeeded[place] = (Time.Real, IsCached(ad));
        return true;
    }
}
