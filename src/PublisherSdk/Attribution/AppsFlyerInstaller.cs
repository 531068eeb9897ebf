/*
 * Builds the objects that feed the attribution service and registers them with the analytics hub
 * and the locator. The order matters towards the end: the event wrapper and its listeners come
 * first, then the stored install link is restored, and PreInitialize runs last.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Installs the attribution back end. Does nothing where the game has no attribution service.</summary>
public sealed class AppsFlyerInstaller : AbstractAnalyticsInstaller<AppsFlyerAnalyticsService>
{
    /// <summary>
    /// The service cannot be built without an IAttribution, which it demands when it is created, so
    /// its presence decides.
    /// </summary>
    public override bool IsEnabled => Resolver.Find<IAttribution>() != null;

    protected override void InstallCategories(AppsFlyerAnalyticsService service)
    {
        var settings = Orbisk.Settings.AppsFlyerSettings;
        var (reports, crossPromo) = (new AppsFlyerReports(service, settings), new AppsFlyerCrossPromo(service, settings));
        var adMilestones = new AdMilestones(service, settings.Overrides);
        foreach (var type in (AdType[])[AdType.Banner, AdType.Interstitial, AdType.RewardedVideo])
        {
            Hub.MediationAnalyticsService.AddAnalyticsAds(adMilestones, type);
            Hub.MediationAnalyticsService.AddAnalyticsAds(reports, type);
        }
        var levels = settings.Overrides.CurrentGameEventSettings;
        Add<IGameEventsAnalytics>(new LevelMilestones(service, Hub.GameEventsAnalyticsService, levels));
        Add<IGameEventsAnalytics>(reports);
        Add<IInAppPurchasesAnalytics>(reports);
        ServiceLocator.Bind<ICrossPromoClickProcessor>().FromInstance(crossPromo);
        Hub.CrossPromoAnalyticsService.AddCrossPromoAdsAnalytics(crossPromo, AdType.Banner);

        // Shared by the deep links and the conversion source, so each callback is checked and
        // logged once for both.
        var events = new AppsFlyerEvents(service.Attribution);
        var links = new AppsFlyerDeepLinkService(events);
        ServiceLocator.Bind<AppsFlyerEvents>().FromInstance(events);
        ServiceLocator.Bind<AppsFlyerDeepLinkService>().FromInstance(links);
        Add<IDeepLinkService>(links);
        Hub.UserAnalyticsService.RegisterConversionSource(new AppsFlyerConversionSource(events));
        // Comes after the bindings, so that code reacting to the restored link can already resolve
        // the service.
        links.Initialise();
        // Last, because it initialises the attribution service, whose callbacks may follow: by now
        // the listeners are subscribed and the stored install link is loaded.
        service.PreInitialize();
    }
}
