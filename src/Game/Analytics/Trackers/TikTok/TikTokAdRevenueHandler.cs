/*
 * Prepares the event service if its settings are complete, and turns paid ad impressions into
 * TikTok events. Start registers the component so that TikTokTracker can find it, and the callback
 * of Prepare sets Initialized, which the tracker checks before each event. Revenue reported before
 * that succeeds is therefore dropped, not queued.
 */
using OrbiskAdvertising = Spindrift.PublisherSdk.OrbiskAdvertising;

namespace Spindrift.Analytics;

/// <summary>The game's settings for the service, supplied by the build. Never log or store the tokens.</summary>
public sealed class TikTokAdsConfig
{
    public string IosAppSecret = "", IosAppId = "", IosTikTokAppId = "";
    public string AndroidAppSecret = "", AndroidAppId = "com.tallowick.spindrift", AndroidTikTokAppId = "";

    /// <summary>
    /// Platforms other than the iPhone are judged by the Android settings. The plain app id is not
    /// checked, so an empty IosAppId alone does not keep the service from starting.
    /// </summary>
    internal bool IsFilled => Game.Current.Devices.Machine.Platform == RuntimePlatform.IPhone
        ? IosAppSecret != "" && IosTikTokAppId != ""
        : AndroidAppSecret != "" && AndroidTikTokAppId != "";
}

/// <summary>Starts the service if the build has settings for it, and reports the revenue of every ad.</summary>
public sealed class TikTokAdRevenueHandler : Component
{
    public bool Initialized { get; private set; }

    public static void ReportAdRevenue(AdFormat format, AdInfo? ad)
    {
        // News may come without ad details; there is then no revenue to report.
        if (ad is null) return;
        TikTokTracker.Track(new TikTokEvent("ImpressionLevelAdRevenue", new()
        {
            ["device_ad_mediation_platform"] = "applovin_max_sdk", ["revenue"] = ad.Revenue,
            ["country_code"] = Resolver.Find<IAdNetwork>()?.CountryCode ?? "", ["network_name"] = ad.NetworkName,
            ["ad_format"] = format.ToString(), ["ad_unit_id"] = ad.AdUnitIdentifier, ["placement"] = ad.Placement,
            ["network_placement"] = ad.NetworkPlacement,
        }));
    }

    protected override void Start()
    {
        Services.Add(this);
        // Without complete settings or a collector, Initialized stays false, so TikTokTracker
        // drops its events, and ad news is not followed.
        if (Resolver.Find<TikTokAdsConfig>() is not { IsFilled: true } || Resolver.Find<IEventCollector>() is not { } service) return;
        service.Prepare(TikTokTracker.Service, fault =>
        {
            // A null fault means success.
            Initialized = fault is null;
            if (Initialized) DebugConsole.Log("TikTok. SDK initialized, events can be sent");
            else Log.Warning($"TikTok App Events SDK failed to initialize: {fault}");
        });
        OrbiskAdvertising.NetworkNews += static news =>
        {
            if (news.What == AdHappening.RevenuePaid) ReportAdRevenue(news.Format, news.Info);
        };
    }
}
