/*
 * Registers the privacy policy service when the core settings enable it, and runs its consent and
 * window flow as one module of the start. The module's patience comes to 7 seconds, from two waits
 * of 3 plus 1.
 */
namespace Spindrift.PublisherSdk;

public sealed class PrivacyPolicyModuleInstaller : AbstractModuleInstaller
{
    public override ModuleType Module => ModuleType.PrivacyPolicy;

    /// <summary>Longer than the two waits for the consent platform, so that no module starts while a form may still appear.</summary>
    public override float Patience => 2 * AdMobConsentManager.Patience + 1;

    public override IEnumerator Initialize()
    {
        if (ServiceLocator.Resolve<IPrivacyPolicyService>() is { } service) yield return service.InitializeGDPR();
    }

    protected override bool IsModuleNeedToBeInstalled() => CoreSettings.IsPrivacyPolicyEnabled;

    protected override void InstallModule()
    {
        // The consent manager must be bound by now: the service keeps this reference, and with
        // null it skips the consent steps.
        var (settings, consent) = (Orbisk.Settings.PrivacyPolicySettings, ServiceLocator.Resolve<IConsentManager>());
        ServiceLocator.Bind<PrivacyPolicySettings>().FromInstance(settings);
        ServiceLocator.Bind<IPrivacyPolicyService>()
            .FromInstance(new PrivacyPolicyService(settings, consent, ServiceLocator.Resolve<IInitObserver>()!));
        if (consent != null) consent.OnConsentFormClosed += OrbiskPrivacyPolicy.TellOfClosedForm;
    }
}
