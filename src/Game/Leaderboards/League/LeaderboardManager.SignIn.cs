namespace Spindrift.Leaderboards;

// Decides whether the week is played against the online board or against bots alone.
public sealed partial class LeaderboardManager
{
    /// <summary>Preference that is there while the player's last answer to the request to sign in was no.</summary>
    const string DeclinedKey = "leaderboard_login_declined";

    readonly ILeaderboardBackend preferredBackend, botFallback = new BotOnlyLeaderboardService();
    BackendMode backendMode;
    bool requiresBackendLogin;

    public enum BackendMode
    {
        Undecided = 0,

        /// <summary>Also used where there is no online board to sign in to.</summary>
        Online = 1,
        BotFallback = 2,
    }

    public event Action? OnLoginStateChanged;

    public ILeaderboardBackend Backend { get; private set; }

    public bool OnlineConfigured => Config is { UseOnlineLeaderboard: true, LeaderboardId: not "" };

    public bool CanUseBackend => Backend.IsSupported && OnlineConfigured;

    public bool IsOnlineActive => CanUseBackend && Backend.IsAuthenticated;

    /// <summary>Whether the player must choose <see cref="TryManualLogin"/> or <see cref="PlayWithBotsForThisRun"/>.</summary>
    public bool IsAwaitingLogin => IsLoaded && requiresBackendLogin && backendMode == BackendMode.Undecided;

    public bool ShouldTryLoginThisSession => preferredBackend.ShouldTryLoginThisSession;

    public string PlayerDisplayName => Backend.LocalUserName is { Length: > 0 } name ? name : Loc.Get("you");

    public void TryManualLogin(Action<bool>? onComplete)
    {
        if (backendMode == BackendMode.Online || !IsLoaded)
        {
            onComplete?.Invoke(IsLoaded);
            return;
        }
        preferredBackend.AuthenticateManually(isSignedIn =>
        {
            if (isSignedIn) GoOnline("manual-login");
            onComplete?.Invoke(isSignedIn);
        });
    }

    /// <summary>Continues without signing in. The player is asked again at the next run and after a restart.</summary>
    public void PlayWithBotsForThisRun()
    {
        if (!IsLoaded) return;
        preferredBackend.OnLoginDeclined();
        Preferences.Set(DeclinedKey, 1);
        Use(botFallback, BackendMode.BotFallback);
        InitializeParticipants();
        ConvertCachedRealPlayersToBots();
        Events.Tell(OnLoginStateChanged);
    }

    public void PlayWithBotsUntilRestart(string reason)
    {
        Tell($"{preferredBackend.BackendName} login failed this session ({reason}) — playing with bots until restart");
        PlayWithBotsForThisRun();
    }

    public void OnRunStarted()
    {
        if (backendMode != BackendMode.BotFallback || !ShouldTryLoginThisSession) return;
        AskAgain();
        preferredBackend.AuthenticateSilent(isSignedIn =>
        {
            if (isSignedIn) GoOnline("relogin");
        });
    }

    static void Tell(string line) => DebugConsole.Log("[Leaderboard] " + line);

    void ChooseBackend()
    {
        if (!requiresBackendLogin || Backend.IsAuthenticated)
        {
            GoOnline("startup");
            return;
        }
        Backend.AuthenticateSilent(isSignedIn =>
        {
            if (isSignedIn) GoOnline("startup");
            else if (!ShouldTryLoginThisSession) PlayWithBotsUntilRestart("startup");
            else if (Preferences.Has(DeclinedKey))
            {
                PlayWithBotsForThisRun();
                AskAgain();
            }
        });
    }

    /// <summary>Offers the sign-in again; until then the week goes on against bots.</summary>
    void AskAgain()
    {
        Use(preferredBackend, BackendMode.Undecided);
        Events.Tell(OnLoginStateChanged);
    }

    void OnPreferredBackendAuthenticationChanged()
    {
        if (backendMode != BackendMode.BotFallback || !preferredBackend.IsAuthenticated) return;
        Tell($"{preferredBackend.BackendName} авторизовался во время игры на ботах — переключаемся в Online");
        GoOnline("late-login");
    }

    void GoOnline(string reason)
    {
        Preferences.Delete(DeclinedKey);
        Use(preferredBackend, BackendMode.Online);
        if (saveData is null)
        {
            InitializeParticipants();
            return;
        }
        SyncWithBackend(reason);
        Events.Tell(OnLoginStateChanged);
    }

    /// <summary>Switches backend and mode together, since the player's name and the real rows depend on both.</summary>
    void Use(ILeaderboardBackend backend, BackendMode mode) => (Backend, backendMode, cachedEntries) = (backend, mode, null);
}
