namespace Spindrift.PublisherSdk;

/// <summary>Installs the remote config. Its module only begins the fetch, and so takes no frame.</summary>
/// <param name="more">Data classes to fill besides the SDK's own.</param>
public sealed class RemoteConfigModuleInitializer(params IRemoteConfigData[] more) : AbstractModuleInstaller
{
    readonly FilterData _filters = new();
    readonly AbTestData _tests = new();

    public override ModuleType Module => ModuleType.RemoteConfig;

    static RemoteConfigSettings Settings => Orbisk.Settings.RemoteConfigSettings;

    IRemoteConfig Remote => ServiceLocator.Resolve<IRemoteConfig>()!;

    public override IEnumerator Initialize()
    {
        Remote.Initialize();
        IsInitialized = true;
        yield break;
    }

    public override void PostInitialize() => AbTestControl.Report(Remote, _tests);

    protected override void InstallModule()
    {
        AbstractRemoteConfigService service = Settings.PreferredRemoteConfigService == RemoteConfigServiceType.GameAnalytics
            ? new GameAnalyticsRemoteConfigService(Resolver.Find<IAnalyticsConfigs>(), Settings.GameAnalytics)
            : new FirebaseRemoteConfigService(Resolver.Find<IFirebaseRemoteConfig>(), Settings.Firebase);
        IRemoteConfigData[] data = [_filters, _tests, .. more];
        var remote = new OrbiskRemoteConfig(service, Settings.Defaults, data);
        ServiceLocator.Bind<IRemoteConfig>().FromInstance(remote);
        foreach (var each in data) each.RegisterInstance();
        remote.FillFromDefaults();
        RemoteEventControl.Apply(remote, _filters);
        remote.StatusChanged += _ => _tests.SetAbTestData(service.FindAbTests(remote));
    }
}
