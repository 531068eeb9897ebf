namespace Spindrift.PublisherSdk;

/// <summary>Plugs a back end into the hub: its service, and an object for each category of events that it reports.</summary>
public abstract class AbstractAnalyticsInstaller<TService> : AbstractServiceInstaller where TService : class, IAnalytics, new()
{
    public override InstallerPriority Priority => InstallerPriority.AnalyticsService;

    public virtual bool IsEnabled => true;

    /// <summary>Null where the analytics are switched off; never while <see cref="InstallCategories"/> runs.</summary>
    protected IAnalyticsManager Hub => ServiceLocator.Resolve<IAnalyticsManager>()!;

    protected sealed override void Install()
    {
        if (!IsEnabled || !Orbisk.Settings.CoreSettings.IsAnalyticsEnabled) return;
        if (Hub is null)
        {
            Orbisk.Logger.LogError(GetType().Name + " will not be installed! No analytics module settings!");
            return;
        }
        ServiceLocator.Bind<TService>().AsSingleton<TService>();
        var service = ServiceLocator.Resolve<TService>()!;
        Add<IAnalytics>(service);
        InstallCategories(service);
    }

    /// <summary>Says what the back end reports: by <see cref="Add"/>, and for ads by the two services of the <see cref="Hub"/>.</summary>
    protected abstract void InstallCategories(TService service);

    /// <typeparam name="TCategory">Such as <see cref="IGameEventsAnalytics"/>.</typeparam>
    protected void Add<TCategory>(TCategory analytics) where TCategory : class => ServiceLocator.Bind<TCategory>().AddInstance(analytics);
}
