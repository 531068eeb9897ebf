/*
 * Fills the service locator with the SDK's basic services: loggers and settings taken from Orbisk,
 * objects made here, and components obtained through Orbisk.Carried. The observer passed in is
 * shared with the modules initializer, so both write to and expose the same measurements.
 */
namespace Spindrift.PublisherSdk;

/// <summary>
/// Binds the services that every module may rely on, and may replace. Components with per-frame work are created only on demand.
/// </summary>
sealed class CoreInstaller(InitObserver observer) : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install()
    {
        // One storage object is bound under two interfaces below, so what is set through the
        // setter is what readers of IUserIdStorage get.
        var (locator, settings, ids) = (ServiceLocator, Orbisk.Settings, new UserIdStorage());
        locator.Bind<ILogger>().FromInstance(Orbisk.Logger);
        locator.Bind<Settings>().FromInstance(settings);
        locator.Bind<CoreSettings>().FromInstance(settings.CoreSettings);
        locator.Bind<LoggingSettings>().FromInstance(settings.LoggingSettings);
        locator.Bind<IInitObserver>().FromInstance(observer);
        locator.Bind<IModulesInitializer>().FromInstance(new ModulesInitializer(observer));
        locator.Bind<IUserIdStorage>().FromInstance(ids);
        locator.Bind<IUserIdStorageSetter>().FromInstance(ids);
        locator.Bind<IWebPresenter>().FromInstance(new NativeWebPresenter());
        locator.Bind<IDataSaver>().AsSingleton<PrefsDataSaver>();
        locator.Bind<IDataServiceMigration>().AsSingleton<DefaultDataServiceMigrator>();
        locator.Bind<ILocalizationManager>().AsSingleton<LocalizationManager>();
        locator.Bind<IScreenOrientationService>().FromMethod(Orbisk.Carried<ScreenOrientationService>);
        locator.Bind<ICoroutineRunner>().FromMethod(Orbisk.Carried<CoroutineRunner>);
        // Unlike its neighbours, this one is created during installation: its Wake starts the
        // AppState clock, and pauses before its creation would go unheard.
        locator.Bind<IPlinthEventsDispatcher>().FromInstance(Orbisk.Carried<PlinthEventsDispatcher>());
        locator.Bind<IInternetReachabilityService>().FromMethod(Orbisk.Carried<InternetReachabilityService>);
    }
}
