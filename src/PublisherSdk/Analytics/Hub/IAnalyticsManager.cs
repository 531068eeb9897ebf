namespace Spindrift.PublisherSdk;

/// <summary>
/// Starts the analytics back ends, and gives access to the event categories, each of which forwards to every back end that reports it.
/// </summary>
public interface IAnalyticsManager
{
    bool IsInitialized { get; }

    IMediationAnalyticsService MediationAnalyticsService => Category<IMediationAnalyticsService>();

    IGameEventsAnalyticsService GameEventsAnalyticsService => Category<IGameEventsAnalyticsService>();

    IUserAnalyticsService UserAnalyticsService => Category<IUserAnalyticsService>();

    IInAppPurchasesAnalyticsService InAppPurchasesAnalyticsService => Category<IInAppPurchasesAnalyticsService>();

    ICrossPromoAnalyticsService CrossPromoAnalyticsService => Category<ICrossPromoAnalyticsService>();

    IApplicationHealthAnalyticsService ApplicationHealthAnalyticsService => Category<IApplicationHealthAnalyticsService>();

    IServiceResponseAnalyticsService ServiceResponseAnalyticsService => Category<IServiceResponseAnalyticsService>();

    IDeepLinkAnalyticsService DeepLinkAnalyticsService => Category<IDeepLinkAnalyticsService>();

    IRemoteConfigAnalyticsService RemoteConfigAnalyticsService => Category<IRemoteConfigAnalyticsService>();

    IAbTestsAnalyticsService AbTestsAnalyticsService => Category<IAbTestsAnalyticsService>();

    IEnumerator Initialize(IAnalyticsManagerSettings settings);

    /// <summary>Returns a back end; null, with a logged error, if it has not started.</summary>
    TService? GetService<TService>() where TService : class, IAnalytics;

    private static T Category<T>() where T : class => Orbisk.ServiceLocator.Resolve<T>()!;
}

/// <summary>The settings of the analytics hub, bound when its module begins to initialise.</summary>
public interface IAnalyticsManagerSettings
{
    bool IsTrackingEnabled { get; }

    bool UseLegacyEventSystem { get; }

    /// <summary>The scene object that holds the back ends' components.</summary>
    SceneObject ParentSceneNode { get; }

    IReadOnlyCollection<IAnalytics> Services { get; }
}

sealed record AnalyticsManagerSettings(
    bool IsTrackingEnabled, bool UseLegacyEventSystem, SceneObject ParentSceneNode, IReadOnlyCollection<IAnalytics> Services)
    : IAnalyticsManagerSettings;

sealed class AnalyticsManager(IInitObserver? observer, IUserAnalyticsService user) : ServicesInitializer, IAnalyticsManager
{
    public IEnumerator Initialize(IAnalyticsManagerSettings settings)
    {
        foreach (var service in settings.Services) observer?.SubscribeToInitializer(service, ModuleType.Analytics, service.ServiceName);
        yield return Initialize([.. settings.Services], settings.IsTrackingEnabled);
        while (!IsInitialized) yield return null;
    }

    public TService? GetService<TService>() where TService : class, IAnalytics
    {
        var service = AvailableServices.OfType<TService>().FirstOrDefault();
        if (service is null) Orbisk.Logger.LogError($"Service with type {typeof(TService).Name} is empty");
        return service;
    }

    protected override void BeforeInitializationCallback(InitializationStatus status) => user.SendUserInfo();
}
