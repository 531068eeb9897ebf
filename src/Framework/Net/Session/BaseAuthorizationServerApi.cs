/*
 * Takes a session from login request to open state and back. Login sets the state to Opening and
 * RequestLogin sends the request; OnLoginAnswerReceived then opens the session or starts a merge.
 * A merge gets a direction from the registered provider, logs in again with it and reloads the
 * progress before the session opens. The ping timer also uses RequestLogin, with _reLoggingIn set,
 * to renew a refused token silently. These paths share the state and _attempt, which makes
 * outdated answers harmless.
 */
namespace Spindrift.Framework;

/// <summary>Manages the session's states: login, merge and logout. Subclasses send the requests.</summary>
/// <param name="pingPeriod">Seconds between pings; 0 or less for none.</param>
public abstract partial class BaseAuthorizationServerApi(float pingPeriod, string hostUrl) : BaseServerApi(hostUrl), IAuthorizationServerApi
{
    public const float MINIMUM_RELOGIN_TRESHOLD = 20, RetrySeconds = 10;

    readonly Dictionary<string, string> _loginArguments = [];
    /// <summary>
    /// Starts a full threshold in the past, so that a login at time 0 is not too recent: 0 - (-20)
    /// = 20, which is not below 20.
    /// </summary>
    double _lastLoginRequest = -MINIMUM_RELOGIN_TRESHOLD;
    /// <summary>
    /// The first flag sends the next successful login through a progress reload; the second lets a
    /// login renew the token without restarting the pings or telling the login listeners.
    /// </summary>
    bool _forceModificationsLoadAfterLogin, _reLoggingIn;
    Routine? _retry;

    /// <summary>Counts logins and logouts, so that only the answer to the latest one is used.</summary>
    int _attempt;

    public event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? LoginSuccessCompletedEvent;

    public event RequestFailedCompletedDelegate<IAuthorizationServerApi>? LoginFailedCompletedEvent;

    public event RequestSuccessCompletedDelegate<IAuthorizationServerApi>? LogoutSuccessCompletedEvent;

    public event Action<IAuthorizationServerApi>? UserIdChanged;

    public SessionState CurrentSessionState { get; private set; } = SessionState.Closed;

    public string? UserId { get; private set; }

    public Dictionary<string, string> GetLoginArguments() => _loginArguments;

    public void AddLoginArgument(string arg, string value) => _loginArguments[arg] = value;

    public void Login(bool automatic)
    {
        if (CustomBuildSettings.Instance.offlineBuild) return;
        DebugConsole.Log($"BaseAuthApi.Login :: state = {CurrentSessionState}");
        // Listeners still hear of a success, so code that waits for the event can go on. With the
        // last request at 100 s, an automatic login at 115 s is skipped and one at 120 s is sent.
        if (automatic && CurrentSessionState == SessionState.Opened && Time.Real - _lastLoginRequest < MINIMUM_RELOGIN_TRESHOLD)
        {
            DebugConsole.Log("Relogin request ignored due to too fast attempts");
            Tell(LoginSuccessCompletedEvent, new JSONClass());
            return;
        }
        // While Opening, a second request would raise _attempt and so discard the answer still
        // awaited.
        if (CurrentSessionState is SessionState.Opening or SessionState.WaitingForSync) return;
        _lastLoginRequest = Time.Real;
        CurrentSessionState = SessionState.Opening;
        // This login must be announced, even if a silent renewal came before it.
        _reLoggingIn = false;
        RequestLogin(MergeDirection.NoMerge, OnLoginFailedRequest);
    }

    /// <summary>
    /// Does nothing in WaitingForSync. A session that is already closed is processed too, which
    /// cancels a pending retry.
    /// </summary>
    public void Logout()
    {
        if (CurrentSessionState == SessionState.Opening) throw new InvalidOperationException("currentSessionState == SessionState.Opening");
        if (CurrentSessionState is SessionState.Opened or SessionState.Closed) OnLogoutSuccessCompleted(new JSONClass());
    }

    protected abstract void SendLoginRequest(Action<string?> success, Action<NetworkResponse> fail, MergeDirection mergeDirection);

    /// <summary>Tells the server that the session ends, if it needs to know. The two handlers below receive the result.</summary>
    protected abstract void SendLogoutRequest(Action<string?> success, Action<NetworkResponse> fail);

    /// <summary>
    /// Runs twice after a merge: the first call starts the reload, and DoResetLocalProgress makes
    /// the second, which opens the session.
    /// </summary>
    protected virtual void OnLoginSuccessCompleted(JSONNode answerJson)
    {
        if (DebugConsole.enableLogs) DebugConsole.Log($"Login Success :: answer :: \n{NetworkLog.WithoutToken(answerJson.ToString())}");
        if (_forceModificationsLoadAfterLogin)
        {
            // Cleared first, or the second call would start another reload instead of opening the
            // session.
            _forceModificationsLoadAfterLogin = false;
            CoroutineRunner.ImmortalInstance?.Run(DoResetLocalProgress(answerJson));
            return;
        }
        CurrentSessionState = SessionState.Opened;
        // A silent renewal ends here, since the ping loop that asked for it is still running.
        if (_reLoggingIn) return;
        RunPingTimer();
        Tell(LoginSuccessCompletedEvent, answerJson);
    }

    protected virtual void OnLoginFailedCompleted(ServerApiError error)
    {
        DebugConsole.Log($"Login Failed :: answer :: \n{error}");
        CurrentSessionState = SessionState.Closed;
        Events.Each(LoginFailedCompletedEvent, listener => listener(this, error));
    }

    protected void OnLogoutSuccessRequest(string? answer) => ProcessAnswer(answer, OnLogoutSuccessCompleted, OnLogoutFailedCompleted);

    protected void OnLogoutFailedRequest(NetworkResponse response) => OnLogoutFailedCompleted(NetworkErrorServerApiError);

    protected virtual void OnLogoutSuccessCompleted(JSONNode answerJson)
    {
        // Drops the answer to a renewal still on its way, which would otherwise open the session
        // again.
        _attempt++;
        // A retry left running would find the state Closed and log the player in again.
        _retry?.Stop();
        CurrentSessionState = SessionState.Closed;
        StopPingTimer();
        Tell(LogoutSuccessCompletedEvent, answerJson);
    }

    /// <summary>Called when the logout request has failed; the session is closed anyway.</summary>
    protected virtual void OnLogoutFailedCompleted(ServerApiError error)
    {
        Log.Warning(error.ToString());
        OnLogoutSuccessCompleted(new JSONClass());
    }

    /// <summary>
    /// Only the latest attempt may act on its outcome: if attempt 3 is on its way and a logout
    /// raises _attempt to 4, the answer to 3 is dropped. The caller decides what a failed request
    /// does: Login and a merge schedule a retry, a silent renewal ignores it.
    /// </summary>
    void RequestLogin(MergeDirection direction, Action<NetworkResponse> fail)
    {
        var attempt = ++_attempt;
        // If ProcessAnswer reports an error instead, the session closes and no retry is scheduled,
        // unlike after a failed request.
        var received = IfLatest<JSONNode>(answer => OnLoginAnswerReceived(answer, direction));
        SendLoginRequest(
            text => ProcessAnswer(text, received, IfLatest<ServerApiError>(OnLoginFailedCompleted)), IfLatest(fail), direction);

        Action<T> IfLatest<T>(Action<T> take) => outcome =>
        {
            if (attempt == _attempt) take(outcome);
        };
    }

    void OnLoginAnswerReceived(JSONNode answer, MergeDirection asked)
    {
        if (answer.TextAt("preferredServer") is { } cdn && AssetBundleDownloader.HasInstance)
            AssetBundleDownloader.Instance!.SetPreferredCdn(
                cdn == "amazon" ? AssetBundleServer.CDN.Amazon : AssetBundleServer.CDN.Cloudflare);
        // An answer with the same id raises no event. Listeners learn of a new id before the
        // session opens.
        if (answer.TextAt("userId") is { } id && id != UserId)
        {
            UserId = id;
            Events.Tell(UserIdChanged, this);
        }
        // A server that still requires a merge after a login with UseDevice or UseServer gets a
        // failed login, not another round. The same happens if no provider is registered.
        if (JSON.IsNull(answer, "mergeRequired") || !answer["mergeRequired"].AsBool)
        {
            OnLoginSuccessCompleted(answer);
        }
        else if (asked == MergeDirection.NoMerge && D.I<IMergeDirectionProvider>() is { } provider)
        {
            // Even after a silent login: no requests may be sent meanwhile, and listeners must learn of the new player.
            (CurrentSessionState, _reLoggingIn) = (SessionState.Opening, false);
            // Until the provider answers, the state stays Opening, so Login returns early and
            // Logout throws.
            provider.GetDirection(answer, direction => CoroutineRunner.ImmortalInstance?.Run(MergeProgressAndRelogin(direction)));
        }
        else
        {
            OnLoginFailedCompleted(new ServerApiError("", "server requested merge, but nobody can provide it"));
        }
    }

    IEnumerator MergeProgressAndRelogin(MergeDirection direction)
    {
        if (D.I<IUserProfileController>()?.UserProfile is { } profile)
        {
            yield return Wait.Until(() => profile.ModelLoaded);
            profile.QuestFocusGroupChangeAllowed = true;
        }
        // Stays set if the request fails, so the next successful login reloads the progress too.
        _forceModificationsLoadAfterLogin = true;
        RequestLogin(direction, OnLoginFailedRequest);
    }

    /// <summary>
    /// WaitingForSync holds back authorised requests and further logins until the reload has ended.
    /// Without a reloader the session opens directly.
    /// </summary>
    IEnumerator DoResetLocalProgress(JSONNode answer)
    {
        CurrentSessionState = SessionState.WaitingForSync;
        if (D.I<IProgressReloader>() is { } reloader) yield return new CoroutineTask(reloader.Reload);
        OnLoginSuccessCompleted(answer);
    }

    void OnLoginFailedRequest(NetworkResponse response)
    {
        // The retry is replaced, so that only one is pending, and stored before listeners hear of
        // the failure, so that a listener that logs out also cancels it.
        _retry?.Stop();
        _retry = CoroutineRunner.ImmortalInstance?.Run(WaitAndLogin());
        OnLoginFailedCompleted(NetworkErrorServerApiError);
    }

    IEnumerator WaitAndLogin()
    {
        yield return Wait.RealSeconds(RetrySeconds);
        // A listener or the player may have started another login during the pause.
        if (CurrentSessionState == SessionState.Closed) Login(automatic: false);
    }

    void Tell(RequestSuccessCompletedDelegate<IAuthorizationServerApi>? listeners, JSONNode answer) =>
        Events.Each(listeners, listener => listener(this, answer));
}
