/*
 * Turns ad and boost events into named reports for the collector. Track asks NameOf for the name
 * to send, drops an event without one, picks a single property by the kind of event, lets
 * AddArguments add more and passes the result to SendReportEvent. Takes reads the same table, so a
 * new event needs a case in NameOf and, if it has no location, its own property in Track.
 */
using static Spindrift.Ads.AdvertisementEvents;

namespace Spindrift.Analytics;

/// <summary>Reports full-screen ads and the use of boosts.</summary>
public class AppMetricaAnalyticsTracker : BaseAnalyticsTracker
{
    public override Analytics TypeAnalytics => Analytics.AppMetrica;

    /// <summary>
    /// The failure flag only chooses between two names, so it can't change this answer.
    /// </summary>
    public override bool Takes(string eventName) => NameOf(eventName, hasFailed: false) != null;

    public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue)
    {
        // Only the two Shown events use the result: Rewarded.Shown with "Failed" gives
        // ad_rewarded_fail, with another result ad_rewarded_complete.
        if (NameOf(eventName, Param(paramObjects, ShowArgs.Result) == "Failed") is not { } name) return;
        // Both lookups throw if the key is missing, so the sender must supply boostName or
        // Location.
        Dictionary<string, object> properties = eventName == BoostEvents.BoostUsing.name
            ? new() { ["boost_name"] = paramObjects[BoostEvents.BoostUsing.Args.boostName] }
            : new() { ["placement"] = paramObjects[ShowArgs.Location] };
        AddArguments(paramObjects, properties);
        SendReportEvent(name, properties);
    }

    public override void TrackPurchase(Dictionary<string, string> parameters, bool validated) { }

    protected virtual void AddArguments(Dictionary<string, string> values, Dictionary<string, object> properties)
    {
        if (values.TryGetValue("CompletedLevels", out var levels)) properties["CompletedLevels"] = levels;
    }

    static void SendReportEvent(string name, Dictionary<string, object> properties)
    {
        Collector?.Collect(nameof(Analytics.AppMetrica), name, properties);
        Collector?.Flush();
    }

    static string? NameOf(string eventName, bool hasFailed) => eventName switch
    {
        Rewarded.Opened => "ad_rewarded_start",
        Rewarded.Shown => hasFailed ? "ad_rewarded_fail" : "ad_rewarded_complete",
        Rewarded.Paid => "ad_rewarded_pay",
        Interstitial.Opened => "ad_interstitial_start",
        Interstitial.Shown => hasFailed ? "ad_interstitial_fail" : "ad_interstitial_complete",
        Interstitial.Paid => "ad_interstitial_pay",
        BoostEvents.BoostUsing.name => "boost_using",
        _ => null,
    };
}
