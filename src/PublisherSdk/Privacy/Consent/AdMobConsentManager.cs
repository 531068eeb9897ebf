/*
 * Drives the consent platform: it fetches the status, loads a form, shows it and tells listeners
 * when it closes. Initialize has to run before ShowInitialConsentForm, which acts only on the
 * status Required, while the update path fetches an unknown status itself. Both paths end in
 * ShowForm, whose dismissal callback clears the open flag and, after an answer, advances the
 * stored form number. Platform questions go through Ask, so a silent platform delays the caller
 * only for a limited time.
 */
namespace Spindrift.PublisherSdk;

sealed class AdMobConsentManager(IConsentPlatform platform, IInitObserver observer) : IConsentManager
{
    public const string FORM_NUMBER_KEY = "Orbisk.Cmp.FormNum";

    /// <summary>Real seconds to wait for a status or a form. A later answer still counts.</summary>
    public const float Patience = 3;

    /// <summary>
    /// Kept after they finish: IsDone separates a running request, which later callers join, from
    /// an ended one, which may be started again.
    /// </summary>
    Routine? _refresh, _load;
    bool _isInitialized, _hasForm, _isInitialConsentFormPassed, _isUpdateRequested, _isFormOpen;

    public event Action? OnConsentStatusUpdate, OnConsentFormShowed, OnConsentFormClosed;

    public event Action<CmpInfo>? OnCmpClosed;

    public event Action<int>? OnTryShowUpdateCmp;

    public string PluginVersion => "10.7.0";

    public ConsentStatus ConsentStatus => platform.Status;

    /// <summary>
    /// Every status except NotRequired, Unknown included, takes the answer from the cached TCF
    /// string.
    /// </summary>
    public Consent Consent =>
        ConsentStatus == ConsentStatus.NotRequired ? Consent.All : Tcf.Read(AppUtility.GetCachedStringValue(Tcf.StringKey));

    public bool IsUserConsentRequired => ConsentStatus == ConsentStatus.Required;

    public bool IsUserConsentMutable => ConsentStatus is ConsentStatus.Required or ConsentStatus.Obtained;

    public bool IsConsentFormAvailable => _hasForm && platform.IsFormAvailable;

    /// <summary>The number of the next consent form.</summary>
    static int FormNumber
    {
        get => Preferences.GetInt(FORM_NUMBER_KEY, 1);
        set => Preferences.Set(FORM_NUMBER_KEY, value);
    }

    public IEnumerator Initialize()
    {
        if (_isInitialized) yield break;
        _isInitialized = true;
        var start = observer.CurrentTime;
        Orbisk.Logger.LogInfo("Start initializing AdMobConsentManager");
        yield return UpdateConsentStatus();
        observer.SetModuleUnitInitTime(ModuleType.PrivacyPolicy, "admob_consent_init_time", start, isUserDependent: false);
    }

    public IEnumerator LoadConsentForm()
    {
        // Only the call that starts the very first load reports its time; calls that join it or
        // load again later end without reporting.
        var (isFirst, start) = (_load is null, observer.CurrentTime);
        // A load that ran out of Patience counts as done here, so the next call asks the platform
        // again.
        if (_load is not { IsDone: false })
        {
            Say(static () => "Start loading consent form");
            _load = Ask(platform.LoadForm, OnConsentFormLoaded);
        }
        yield return _load;
        if (!isFirst) yield break;
        observer.SetModuleUnitInitTime(ModuleType.PrivacyPolicy, "admob_consent_form_load_time", start, isUserDependent: false);
    }

    public IEnumerator ShowInitialConsentForm()
    {
        if (!IsUserConsentRequired || _isInitialConsentFormPassed) yield break;
        if (!IsConsentFormAvailable) yield return LoadConsentForm();
        // Without a form the start goes on unanswered, and the passed flag stays false, so a later
        // call can try again.
        if (!IsConsentFormAvailable) yield break;
        var start = observer.CurrentTime;
        ShowForm("OnCloseInitialConsentForm");
        // Waiting through Orbisk keeps IsWaitingForPlayer true while the form is open.
        yield return Orbisk.WaitForPlayer(() => !_isFormOpen);
        _isInitialConsentFormPassed = true;
        observer.SetModuleUnitInitTime(ModuleType.PrivacyPolicy, "user_consent_time", start, isUserDependent: true);
    }

    public void TryShowUpdateConsentForm()
    {
        // The first flag covers fetching and loading, the second the time on screen, so a repeated
        // tap in either phase starts nothing.
        if (!_isUpdateRequested && !_isFormOpen) Orbisk.Runner.Run(ShowUpdateConsentForm());
    }

    public void ResetConsentStatus()
    {
        platform.Reset();
        Orbisk.TellOfConsent();
    }

    static void Say(Func<string> text) => Orbisk.Logger.LogInfo(() => "AdMobConsentManager: " + text());

    /// <summary>Waits for the answer, but no longer than <see cref="Patience"/>.</summary>
    static Routine Ask(Action<Action<ConsentError?>> question, Action<ConsentError?> answered)
    {
        return Orbisk.Runner.Run(Steps());

        IEnumerator Steps()
        {
            var isAnswered = false;
            question(error =>
            {
                isAnswered = true;
                answered(error);
            });
            yield return PlinthCoroutinesUtility.WaitWhile(Patience, () => isAnswered);
        }
    }

    Routine UpdateConsentStatus() => _refresh is { IsDone: false } ? _refresh : _refresh = Ask(platform.Update, OnInitializeConsentInfo);

    void OnInitializeConsentInfo(ConsentError? error)
    {
        Say(() => "OnInitializeConsentInfo: " + (error is null
            ? $"Success with Status: {ConsentStatus}"
            : $"Failed withErrorCode: {error.ErrorCode} and Message: {error.Message}"));
        // Runs after an error too, using whatever status the platform then reports. Consent
        // obtained at an earlier launch counts as passed.
        _isInitialConsentFormPassed = ConsentStatus == ConsentStatus.Obtained;
        Orbisk.TellOfConsent();
    }

    void OnConsentFormLoaded(ConsentError? error)
    {
        _hasForm = error is null;
        Say(() => "OnConsentFormLoaded: " + (error is null
            ? $"Success with ConsentStatus: {ConsentStatus}"
            : $"Form failed to load: Code: {error.ErrorCode} Message: {error.Message} ConsentStatus: {ConsentStatus}"));
    }

    IEnumerator ShowUpdateConsentForm()
    {
        _isUpdateRequested = true;
        if (ConsentStatus == ConsentStatus.Unknown) yield return UpdateConsentStatus();
        if (IsUserConsentMutable) yield return LoadConsentForm();
        _isUpdateRequested = false;
        if (!IsUserConsentMutable || !IsConsentFormAvailable) yield break;
        Events.Tell(OnConsentFormShowed);
        Events.Tell(OnTryShowUpdateCmp, FormNumber);
        ShowForm("OnCloseUpdateConsentForm");
    }

    void ShowForm(string closing)
    {
        // Created before the form opens, because its number is fixed and its clock starts here.
        var form = new CmpInfo(FormNumber);
        // Must be set before the platform call: a dismissal may arrive inside that call, and
        // setting the flag afterwards would leave it true with no form open.
        _isFormOpen = true;
        try
        {
            platform.ShowForm(Dismissed);
        }
        catch (Exception e)
        {
            Log.Exception(e, platform);
            // An exception is handled as a failed dismissal; otherwise the flag would stay set and
            // the wait in ShowInitialConsentForm would not end.
            Dismissed(new ConsentError(0, e.Message));
        }

        void Dismissed(ConsentError? error)
        {
            _isFormOpen = false;
            Orbisk.TellOfConsent();
            Events.Tell(OnConsentFormClosed);
            Events.Tell(OnConsentStatusUpdate);
            var fault = error is null ? "" : $"Code: {error.ErrorCode} Message: {error.Message}";
            Say(() => $"{closing}: {fault}ConsentStatus: {ConsentStatus}");
            // A failed form keeps its number. The first form is 1: after an error the next is 1
            // again, after an answer it is 2.
            if (error != null) return;
            form.Update();
            FormNumber++;
            Preferences.Save();
            Events.Tell(OnCmpClosed, form);
        }
    }
}
