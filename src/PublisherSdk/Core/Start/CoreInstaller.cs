namespace Spindrift.PublisherSdk;

/// <summary>What every module may count on, and may bind anew. Whatever looks at each frame is made only when it is asked for.</summary>
sealed class CoreInstaller(InitObserver observer) : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install()
    {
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
        locator.Bind<IPlinthEventsDispatcher>().FromInstance(Orbisk.Carried<PlinthEventsDispatcher>());
        locator.Bind<IInternetReachabilityService>().FromMethod(Orbisk.Carried<InternetReachabilityService>);
    }
}
