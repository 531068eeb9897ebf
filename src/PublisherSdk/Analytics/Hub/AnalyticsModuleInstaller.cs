/*
 * Builds the analytics hub in two phases. InstallModule creates the category services, binds them
 * for the back ends' installers and the reporting code, and subscribes to consent and start-up
 * events. Initialize later gives the collector the current consent, gathers the back ends bound by
 * then and lets the manager start them. PostInitialize finally reports a hang that ended the
 * previous session, if a checker is bound.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Installs the hub between the code that reports events and the back ends, which have their own installers.</summary>
public sealed class AnalyticsModuleInstaller : AbstractModuleInstaller
{
    /// <summary>
    /// Stays null if no IAnrChecker was bound before installation; then no hang is reported.
    /// </summary>
    ApplicationHealthAnalyticsEventHandler? _health;

    public override ModuleType Module => ModuleType.Analytics;

    public override IEnumerator Initialize()
    {
        // Hands over the present answer before subscribing, since the event tells only of later
        // changes, and before the manager starts, so that the collector knows the answer by then.
        HandOverConsent();
        Orbisk.ConsentChanged += HandOverConsent;
        if (ServiceLocator.Resolve<IAnalyticsManager>() is { } manager)
        {
            var node = new SceneObject("AnalyticsManager");
            Orbisk.SceneNode.Add(node);
            // Looked up here and not in InstallModule, because the back ends' installers need the
            // hub and so add their services after it.
            var services = ServiceLocator.ResolveMany<IAnalytics>();
            Orbisk.Logger.LogInfo(() => "[Initialization] Analytics services: " + string.Join(' ', services.Select(s => s.ServiceName)));
            // Without an IAttService, tracking counts as not allowed.
            var settings = new AnalyticsManagerSettings(
                ServiceLocator.Resolve<IAttService>()?.IsTrackingEnabled ?? false, Orbisk.Settings.AnalyticsSettings.UseLegacyEventSystem,
                node, services);
            // Bound before the manager starts, so that code running during the start can already
            // resolve the settings.
            ServiceLocator.Bind<IAnalyticsManagerSettings>().FromInstance(settings);
            yield return manager.Initialize(settings);
        }
        // Also reached when there is no manager, so the module does not stay uninitialised.
        IsInitialized = true;
    }

    public override void PostInitialize() => _health?.CheckPreviousSession();

    /// <summary>
    /// The back ends' installers test the same setting, so with analytics off neither hub nor back
    /// ends are installed.
    /// </summary>
    protected override bool IsModuleNeedToBeInstalled() => CoreSettings.IsAnalyticsEnabled;

    protected override void InstallModule()
    {
        // The user service gets the same two objects that are bound below, so code that resolves
        // them shares its data.
        var (locator, ids, info) = (ServiceLocator, new UserInfo(), new UserAnalyticsInfo());
        var (user, health) = (new UserAnalyticsService(info, ids), new ApplicationHealthAnalyticsService());
        locator.Bind<IUserAnalyticsInfo>().FromInstance(info);
        locator.Bind<UserInfo>().FromInstance(ids);
        locator.Bind<IUserAnalyticsService>().FromInstance(user);
        locator.Bind<IGameEventsAnalyticsService>().FromInstance(new GameEventsAnalyticsService());
        locator.Bind<IApplicationHealthAnalyticsService>().FromInstance(health);
        locator.Bind<IServiceResponseAnalyticsService>().FromInstance(new ServiceResponseAnalyticsService());
        locator.Bind<IInAppPurchasesAnalyticsService>().FromInstance(new InAppPurchasesAnalyticsService());
        // The observer may be null here; the manager receives it as it is.
        locator.Bind<IAnalyticsManager>().FromInstance(new AnalyticsManager(locator.Resolve<IInitObserver>(), user));
        locator.Bind<IMediationAnalyticsService>().FromInstance(new MediationAnalyticsService());
        locator.Bind<ICrossPromoAnalyticsService>().FromInstance(new CrossPromoAnalyticsService());
        locator.Bind<IDeepLinkAnalyticsService>().FromInstance(new DeepLinkAnalyticsService());
        locator.Bind<IAbTestsAnalyticsService>().FromInstance(new AbTestsAnalyticsService());
        locator.Bind<IRemoteConfigAnalyticsService>().FromInstance(new RemoteConfigAnalyticsService());
        // Gets the very instance bound above, so the level it sets applies to everyone who
        // resolves the health service.
        if (locator.Resolve<IAnrChecker>() is { } checker) _health = new ApplicationHealthAnalyticsEventHandler(checker, health);
        // Has to stay above the consent check, which leaves the method if there is no consent
        // manager.
        if (locator.Resolve<IInitObserver>() is { } observer) observer.OnInitDataReady += user.SendOrbiskSdkInitialized;

        // Subscribe now: the first consent form closes before this module initialises.
        if (locator.Resolve<IConsentManager>() is not { } consent) return;
        consent.OnCmpClosed += static _ => HandOverConsent();       // the new answer also applies to its own report
        consent.OnCmpClosed += user.SendCmpClosed;
        consent.OnTryShowUpdateCmp += user.SendTryShowUpdateCmp;
    }

    /// <summary>
    /// Reads the consent at the moment of the call, so one method serves the start, later changes
    /// and a closed form. Without a collector it does nothing.
    /// </summary>
    static void HandOverConsent() => Resolver.Find<IEventCollector>()?.SetConsent(Orbisk.Consent);
}
