namespace Spindrift.PublisherSdk;

/// <summary>Asks for consent with the platform's form: at the start where the law requires it, and again when the player wishes.</summary>
public interface IConsentManager
{
    event Action? OnConsentStatusUpdate;

    /// <summary>Raised only for a form that the player has requested.</summary>
    event Action? OnConsentFormShowed;

    event Action? OnConsentFormClosed;

    /// <summary>
    /// Raised for the analytics when a form was answered. The form at the start comes before the analytics module initialises.
    /// </summary>
    event Action<CmpInfo>? OnCmpClosed;

    /// <summary>Raised for the analytics when the player opens the form again, with its number.</summary>
    event Action<int>? OnTryShowUpdateCmp;

    string PluginVersion { get; }

    ConsentStatus ConsentStatus { get; }

    /// <summary>What the player allows; see <see cref="Orbisk.Consent"/>.</summary>
    Consent Consent { get; }

    bool IsUserConsentRequired { get; }

    /// <summary>Whether the law requires consent here, given or not.</summary>
    bool IsUserConsentMutable { get; }

    bool IsConsentFormAvailable { get; }

    IEnumerator Initialize();

    IEnumerator LoadConsentForm();

    IEnumerator ShowInitialConsentForm();

    void TryShowUpdateConsentForm();

    void ResetConsentStatus();
}

/// <summary>Installs the consent manager. Does nothing where the game has no consent platform.</summary>
public sealed class ConsentInstaller : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install()
    {
        if (Resolver.Find<IConsentPlatform>() is not { } platform) return;
        ServiceLocator.Bind<IConsentManager>().FromInstance(new AdMobConsentManager(platform, ServiceLocator.Resolve<IInitObserver>()!));
    }
}
