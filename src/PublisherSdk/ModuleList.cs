namespace Spindrift.PublisherSdk;

/// <summary>
/// What the SDK consists of, a line for each installer. They install by their priority, equals in the order of this list;
/// modules then start in the order of <see cref="ModuleType"/>.
/// </summary>
public static class ModuleList
{
    public static IServiceInstaller[] All() =>
    [
        new DeepLinkServiceInstaller(),
        new WebPresenterInstaller(),
        new ConsentInstaller(),
        new PrivacyPolicyModuleInstaller(),
        new AttModuleInstaller(),
        new AdvertisingModuleInstaller(),
        new AppLovinInstaller(),
        new AnalyticsFilterInstaller(),
        new AnrCheckerInstaller(),
        new AnalyticsModuleInstaller(),
        new QuillmetricsInstaller(),
        new FirebaseInstaller(),
        new AppMetricaInstaller(),
        new GameAnalyticsInstaller(),
        new AppsFlyerInstaller(),
        new RemoteConfigModuleInitializer(),
        new DebugInstaller(),
    ];
}
