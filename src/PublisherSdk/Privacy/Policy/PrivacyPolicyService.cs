namespace Spindrift.PublisherSdk;

public interface IPrivacyPolicyService
{
    string PrivacyPolicyLink { get; }

    string TermsOfUseLink { get; }

    bool IsGdprAccepted { get; }

    bool IsTcfGdprAccepted { get; }

    /// <summary>Whether the law requires consent here and the player has not yet seen the window with the wording that says so.</summary>
    bool IsTcfGdprNeeded { get; }

    /// <summary>Ends when the window is accepted and the consent form is done; at once if both happened at an earlier launch.</summary>
    IEnumerator InitializeGDPR();

    void AcceptPrivacyPolicy();

    void AcceptTcfPrivacyPolicy();

    void OpenPrivacyPolicyLink();

    void OpenTermsOfUseLink();
}

public static class PrivacyPolicyConstants
{
    public const string GdprKey = "OrbiskGDPR", TcfGdprKey = "OrbiskTcfGDPR";
}

sealed class PrivacyPolicyService(PrivacyPolicySettings settings, IConsentManager? consent, IInitObserver observer) : IPrivacyPolicyService
{
    public string PrivacyPolicyLink => settings.PrivacyPolicyLink;

    public string TermsOfUseLink => settings.TermsLink;

    public bool IsGdprAccepted => Preferences.GetInt(PrivacyPolicyConstants.GdprKey) == 1;

    public bool IsTcfGdprAccepted => Preferences.GetInt(PrivacyPolicyConstants.TcfGdprKey) == 1;

    public bool IsTcfGdprNeeded => !IsTcfGdprAccepted && consent is { IsUserConsentMutable: true };

    bool IsSettled => IsGdprAccepted && !IsTcfGdprNeeded;

    public IEnumerator InitializeGDPR()
    {
        if (consent != null) yield return consent.Initialize();
        // Load the form while the player reads the window; the settings need it too.
        if (consent is { IsUserConsentMutable: true }) Orbisk.Runner.Run(consent.LoadConsentForm());
        if (!settings.AsksAtStart) yield break;
        if (!IsSettled) yield return ShowWindow();
        if (consent != null) yield return consent.ShowInitialConsentForm();
    }

    public void AcceptPrivacyPolicy() => Accept(PrivacyPolicyConstants.GdprKey);

    public void AcceptTcfPrivacyPolicy() => Accept(PrivacyPolicyConstants.TcfGdprKey);

    public void OpenPrivacyPolicyLink() => Orbisk.WebPresenter.Show(PrivacyPolicyLink);

    public void OpenTermsOfUseLink() => Orbisk.WebPresenter.Show(TermsOfUseLink);

    static void Accept(string key)
    {
        Preferences.Set(key, 1);
        Preferences.Save();
    }

    IEnumerator ShowWindow()
    {
        Orbisk.Logger.LogInfo("Request GDPR");
        var start = observer.CurrentTime;
        var isGone = false;
        var window = new PrivacyPolicyController(this) { Dismissed = () => isGone = true };
        window.Open();
        yield return Orbisk.WaitForPlayer(() => isGone || IsSettled);
        window.Dismiss();
        observer.SetModuleUnitInitTime(ModuleType.PrivacyPolicy, "user_gdpr_time", start, isUserDependent: true);
    }
}
