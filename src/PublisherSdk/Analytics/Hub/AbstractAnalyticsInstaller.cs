namespace Spindrift.PublisherSdk;

/// <summary>Installs an analytics back end: its service, and an object for each category of events that it reports.</summary>
public abstract class AbstractAnalyticsInstaller<TService> : AbstractServiceInstaller where TService : class, IAnalytics, new()
{
    public override InstallerPriority Priority => InstallerPriority.AnalyticsService;

    public virtual bool IsEnabled => true;

    /// <summary>The analytics hub. Null where analytics are switched off, but never while <see cref="InstallCategories"/> runs.</summary>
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

    /// <summary>
    /// Declares what the back end reports: with <see cref="Add"/>, and for ads with the two services of the <see cref="Hub"/>.
    /// </summary>
    protected abstract void InstallCategories(TService service);

    /// <typeparam name="TCategory">A category of events, such as <see cref="IGameEventsAnalytics"/>.</typeparam>
    protected void Add<TCategory>(TCategory analytics) where TCategory : class => ServiceLocator.Bind<TCategory>().AddInstance(analytics);
}
