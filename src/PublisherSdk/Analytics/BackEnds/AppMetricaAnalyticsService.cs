/*
 * Connects the hub's reports to AppMetrica. The installer wraps the service in one adapter for
 * each category, and these adapters send their events through it. The service hands events to the
 * collector and flushes the collector when an event is forced.
 */
using static Spindrift.PublisherSdk.AdStep;

namespace Spindrift.PublisherSdk;

/// <summary>Installs AppMetrica, which receives levels, purchases and shown ads, and every event that the game sends by name.</summary>
public sealed class AppMetricaInstaller : AbstractAnalyticsInstaller<AppMetricaAnalyticsService>
{
    protected override void InstallCategories(AppMetricaAnalyticsService service)
    {
        // One report object serves both interstitials and rewarded videos. Banners are not
        // registered, so their steps do not reach it.
        var videos = new AdReports(service, Hub.GameEventsAnalyticsService, TryShow, ImpressionReceived, AutoClosed)
        {
            Forced = [TryShow, ImpressionReceived],
        };
        Hub.MediationAnalyticsService.AddAnalyticsAds(videos, AdType.Interstitial);
        Hub.MediationAnalyticsService.AddAnalyticsAds(videos, AdType.RewardedVideo);
        Add<IDeepLinkAnalytics>(new DeepLinkReports(service));
        Add<IGameEventsAnalytics>(new AppMetricaGameEventsAnalytics(service));
        Add<IInAppPurchasesAnalytics>(new PurchaseReports(service)
        {
            PurchaseInitEventName = "purchase_click", PurchaseSucceedEventName = "purchase_success",
            PurchaseErrorEventName = "purchase_failed", Mask = Orbisk.Settings.AppMetricaSettings.PurchaseEventsMask, ReportsShows = false,
        });
    }
}

public sealed class AppMetricaSettings
{
    public PurchaseEventsMask PurchaseEventsMask = PurchaseEventsMask.All;
}

public sealed class AppMetricaAnalyticsService : AbstractAnalyticsService
{
    public override string ServiceName => "AppMetrica";

    public override void Initialize(bool isTrackingEnabled)
    {
        base.Initialize(isTrackingEnabled);
        Orbisk.Logger.LogInfo("Initialize AppMetrica");
        // Nothing is awaited here, so success is announced within the Initialize call itself.
        InvokeOnServiceInitialized(InitializationStatus.Success);
    }

    /// <summary>Sets an attribute of the player's profile. The event filter does not apply.</summary>
    public void ReportUserProfile(string attribute, string value) =>
        Collect(nameof(ReportUserProfile), new Dictionary<string, object> { [attribute] = value });

    /// <summary>
    /// The event is collected before the flush, so a forced event leaves with whatever is already
    /// waiting. An unforced event stays with the collector until something else flushes it.
    /// </summary>
    protected override void SendEventToService(string eventName, IReadOnlyDictionary<string, object>? properties, bool force)
    {
        Collect(eventName, properties);
        if (!force) return;
        Orbisk.Logger.LogInfo("AppMetrica ForceSendEvents");
        Collector?.Flush();
    }
}

/// <summary>
/// Passes force: true to the base, which takes the choice away from the code that creates this
/// adapter.
/// </summary>
sealed class AppMetricaGameEventsAnalytics(IAnalytics analytics) : LevelReports(analytics, force: true);
