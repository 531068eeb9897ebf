/*
 * Gives each module a number by its position, which ModulesInitializer compares to sort
 * initializers, so moving a member changes the start order and inserting one renumbers those after
 * it.
 */
namespace Spindrift.PublisherSdk;

/// <summary>The modules, in the order in which they initialise.</summary>
public enum ModuleType
{
    Core,
    WebGl,
    PrivacyPolicy,
    Att,
    Analytics,
    RemoteConfig,
    Advertising,
    Hub,
    Debug,
    InAppPurchasing,
    CrossPromo,
    FacebookAdsAdapter,
    AppLovin,
    AdMob,
    GameAnalytics,
    GameAnalyticsRemoteConfig,
    Quillmetrics,
    Firebase,
    FirebaseCrashlytics,
    FirebaseRemoteConfig,
    AppsFlyer,
    AppsFlyerPurchaseConnector,
    AppMetrica,
    Facebook,
    AnrChecker,
    BuildPlugin,
    WebPresenter,
}
