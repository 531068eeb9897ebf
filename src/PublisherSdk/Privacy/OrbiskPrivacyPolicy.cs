namespace Spindrift.PublisherSdk;

/// <summary>For the game's own buttons: opens the two legal pages and the consent form. Does nothing where a module is missing.</summary>
public static class OrbiskPrivacyPolicy
{
    sealed class State
    {
        public Action? FormClosed;
    }

    public static event Action? OnConsentFormClosed
    {
        add => Game.Shared<State>().FormClosed += value;
        remove => Game.Shared<State>().FormClosed -= value;
    }

    /// <summary>Whether the consent form can be opened; false where no law requires consent.</summary>
    public static bool IsConsentFormAvailable => Manager is { IsConsentFormAvailable: true };

    static IConsentManager? Manager => Orbisk.ServiceLocator.Resolve<IConsentManager>();

    static IPrivacyPolicyService? Service => Orbisk.ServiceLocator.Resolve<IPrivacyPolicyService>();

    public static void ShowUpdateConsentForm() => Manager?.TryShowUpdateConsentForm();

    public static void ResetConsentFormStatus() => Manager?.ResetConsentStatus();

    public static void ShowPrivacyPolicy() => Service?.OpenPrivacyPolicyLink();

    public static void ShowTermsOfUse() => Service?.OpenTermsOfUseLink();

    internal static void TellOfClosedForm()
    {
        Orbisk.Logger.LogInfo("CMP form closed.");
        Events.Tell(Game.Shared<State>().FormClosed);
    }
}
