namespace Spindrift.PublisherSdk;

/// <summary>Starts the back ends, and leads to the categories, each of which tells every back end that cares.</summary>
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

    /// <summary>Null, and an error, unless that back end has started.</summary>
    TService? GetService<TService>() where TService : class, IAnalytics;

    private static T Category<T>() where T : class => Orbisk.ServiceLocator.Resolve<T>()!;
}

/// <summary>Bound when the module's turn begins.</summary>
public interface IAnalyticsManagerSettings
{
    bool IsTrackingEnabled { get; }

    bool UseLegacyEventSystem { get; }

    /// <summary>Carries the components of the back ends.</summary>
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
