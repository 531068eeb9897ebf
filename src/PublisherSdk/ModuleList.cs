namespace Spindrift.PublisherSdk;

/// <summary>
/// All installers of the SDK, one per line. They install by priority, then in this order; modules then initialise in the order of
/// <see cref="ModuleType"/>.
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
