/*
 * Connects the publisher's SDK to the game's feature steps. Preload sets its log level and texts
 * and then configures it with the module list, WarmUp hands its start-up enumerator to the caller,
 * and Install adds the privacy rows to the settings. The gallery entries open the SDK's own
 * windows over a plain stage.
 */
using Spindrift.PublisherSdk;
using LogLevel = Spindrift.PublisherSdk.LogLevel;

namespace Spindrift.Sdk;

/// <summary>Starts the publisher's SDK behind the loading screen, and adds its privacy pages to the settings.</summary>
sealed class SdkFeature : Feature
{
    /// <summary>
    /// Passes the value straight to the SDK's settings and keeps no copy here.
    /// </summary>
    internal static bool AsksForConsent { set => Orbisk.Settings.PrivacyPolicySettings.AsksAtStart = value; }

    public override bool WaitsForPlayer => Orbisk.IsWaitingForPlayer;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("privacy", static () => Over(static () => new PrivacyPolicyController(Service).Open())),
        ("privacy-page", static () => Over(OrbiskPrivacyPolicy.ShowPrivacyPolicy)),
        ("terms-page", static () => Over(OrbiskPrivacyPolicy.ShowTermsOfUse)),
        ("consent", static () => Over(static () => Resolver.Find<IConsentPlatform>()?.ShowForm(static _ => { }))),
        ("sdk-stars", static () => Over(static () => new RateUsPopup().Open())),
        ("sdk-review", static () => Over(static () => new RateUsPlatformHandler(new RateUsConfig()).RequestReview())),
        ("sdk-start", StartTimes.Build),
        ("sdk-debug", static () => Over(static () =>
        {
            DebugWidget.Show();
            OBSDKDebug.Instance.SetDebugActive(true);
        })),
    ];

    static IPrivacyPolicyService Service => Orbisk.ServiceLocator.Resolve<IPrivacyPolicyService>()!;

    /// <summary>
    /// Configure comes last, so the log level and the translated texts are already in place when
    /// the modules are set up.
    /// </summary>
    public override void Preload()
    {
        Orbisk.Settings.LoggingSettings.OverridenLogLevel = DebugModel.EnablePlinthLogs ? LogLevel.Info : LogLevel.Warning;
        Orbisk.Configuration.SetPrivacyPolicyTexts(new PrivacyPolicyTexts(
            Loc.Get("privacy_header"), Loc.Get("privacy_description"), Loc.Get("privacy_description_tcf"), Loc.Get("privacy_policy"),
            Loc.Get("privacy_terms"), Loc.Get("privacy_continue"), Loc.Get("privacy_description_to_tcf")));
        Orbisk.Configure(ModuleList.All());
    }

    public override IEnumerator WarmUp() => Orbisk.InitializeEnumerator();

    public override void Install()
    {
        // IsShown is a function, so whether a consent form is available is asked when the row
        // needs it, not fixed during Install.
        SettingsRows.Add(new SettingsRow(Order: 10, "shield", "privacy_settings", OrbiskPrivacyPolicy.ShowUpdateConsentForm)
        {
            IsShown = static () => OrbiskPrivacyPolicy.IsConsentFormAvailable, LeadsOn = true,
        });
        SettingsRows.AddLink("privacy_policy", OrbiskPrivacyPolicy.ShowPrivacyPolicy);
        SettingsRows.AddLink("privacy_terms", OrbiskPrivacyPolicy.ShowTermsOfUse);
    }

    /// <summary>
    /// Builds the stage first and leaves the opening to GalleryStage.Does, so the window is not
    /// opened while the factory is still building.
    /// </summary>
    static SceneObject Over(Action open) => GalleryStage.Showing().With(GalleryStage.Does(open));
}
