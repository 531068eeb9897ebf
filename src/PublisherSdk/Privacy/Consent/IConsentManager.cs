namespace Spindrift.PublisherSdk;

/// <summary>Asks for consent through the platform's form: at the start where the law wants it, and again when the player wishes.</summary>
public interface IConsentManager
{
    event Action? OnConsentStatusUpdate;

    /// <summary>Only for a form that the player has asked for.</summary>
    event Action? OnConsentFormShowed;

    event Action? OnConsentFormClosed;

    /// <summary>For the analytics: a form was answered. That of the start comes before their module's turn.</summary>
    event Action<CmpInfo>? OnCmpClosed;

    /// <summary>For the analytics: the form of that number opens at the player's wish.</summary>
    event Action<int>? OnTryShowUpdateCmp;

    string PluginVersion { get; }

    ConsentStatus ConsentStatus { get; }

    /// <summary>See <see cref="Orbisk.Consent"/>.</summary>
    Consent Consent { get; }

    bool IsUserConsentRequired { get; }

    /// <summary>The law asks for consent here, whether or not it was given.</summary>
    bool IsUserConsentMutable { get; }

    bool IsConsentFormAvailable { get; }

    IEnumerator Initialize();

    IEnumerator LoadConsentForm();

    IEnumerator ShowInitialConsentForm();

    void TryShowUpdateConsentForm();

    void ResetConsentStatus();
}

/// <summary>Without a platform there is no manager.</summary>
public sealed class ConsentInstaller : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install()
    {
        if (Resolver.Find<IConsentPlatform>() is not { } platform) return;
        ServiceLocator.Bind<IConsentManager>().FromInstance(new AdMobConsentManager(platform, ServiceLocator.Resolve<IInitObserver>()!));
    }
}
