/*
 * Signs the player in and reads or writes one score table through the game services client. The
 * signed-in flag, the change handlers and the list of waiting callbacks live in one shared SignIn
 * object, so a sign-in made through one table counts for all. Initialize must come first, because
 * CanCall refuses score requests while the id is empty. Each sign-in answer passes through Note,
 * which updates the shared flag and raises the event before callbacks run. Load chains two
 * requests, rows and then profiles, and ResultOf joins them into entries.
 */
namespace Spindrift.Leaderboards;

/// <summary>
/// One table of the connected <see cref="IGameServicesClient"/>, for one time span. All tables share one sign-in. Without a client it is
/// unsupported and never signed in.
/// </summary>
public sealed class GooglePlayGamesLeaderboardService(LeaderboardPeriod period) : ILeaderboardBackend
{
    public const int MaxRows = 25;

    /// <summary>
    /// Any value other than Daily and Weekly falls through to the all-time span.
    /// </summary>
    readonly ScoreSpan timeSpan = period switch
    {
        LeaderboardPeriod.Daily => ScoreSpan.Daily,
        LeaderboardPeriod.Weekly => ScoreSpan.Weekly,
        _ => ScoreSpan.AllTime,
    };

    /// <summary>
    /// Looked up once, at construction, so a client registered later is not picked up by this
    /// table.
    /// </summary>
    readonly IGameServicesClient? _client = Resolver.Find<IGameServicesClient>();
    string leaderboardId = "";
    /// <summary>
    /// Keeps a second Initialize from activating the client again. It belongs to this table and is
    /// not shared like the sign-in.
    /// </summary>
    bool activated;

    sealed class SignIn
    {
        public bool Authenticated;
        public Action? Changed;

        /// <summary>The callbacks that wait for a silent sign-in; null while none is under way.</summary>
        public List<Action<bool>?>? Waiting;
    }

    /// <summary>Raised when the sign-in shared by all tables changes, before the callbacks of the request.</summary>
    public static event Action? AuthenticationChanged
    {
        add => Shared.Changed += value;
        remove => Shared.Changed -= value;
    }

    /// <summary>Never raised: use the static event of the same name.</summary>
    event Action? ILeaderboardBackend.AuthenticationChanged { add { } remove { } }

    public string BackendName => "GooglePlayGames";

    public bool IsSupported => _client != null;

    /// <summary>
    /// Support is tested first, so a table without a client reports Unsupported whatever the shared
    /// flag says.
    /// </summary>
    public LeaderboardBackendStatus Status => !IsSupported ? LeaderboardBackendStatus.Unsupported
        : IsAuthenticated ? LeaderboardBackendStatus.Ready : LeaderboardBackendStatus.NotAuthenticated;

    public bool IsAuthenticated => Shared.Authenticated;

    public bool ShouldTryLoginThisSession => true;

    public string LocalUserName => User?.Name ?? "";

    public string LocalPlayerId => User?.Id ?? "";

    static SignIn Shared => Game.Shared<SignIn>();

    /// <summary>
    /// Null while signed out, even if the client still holds a user. This keeps the name and the id
    /// empty in that state.
    /// </summary>
    ServiceUser? User => IsAuthenticated ? _client?.LocalUser : null;

    public static void SetAuthenticated(bool value)
    {
        // An unchanged value ends here, so a repeated success or failure raises no event. The flag
        // is stored before the handlers run, so they already read the new state.
        if (Shared.Authenticated == value) return;
        Shared.Authenticated = value;
        Events.Tell(Shared.Changed);
    }

    public void OnLoginDeclined() { }

    public void Initialize(string? leaderboardId)
    {
        // The id is set before the sign-in starts: the answer may come at once, and a handler may
        // then ask for scores right away. A null id becomes empty, which CanCall refuses.
        this.leaderboardId = leaderboardId ?? "";
        if (!activated) _client?.Activate();
        activated = true;
        AuthenticateSilent(null);
    }

    /// <summary>Signs in without a dialog, or joins a silent sign-in that is already under way.</summary>
    public void AuthenticateSilent(Action<bool>? onComplete)
    {
        Tell("AuthenticateSilent() called");
        // Must be read before the next line creates the list, or every call would take itself for
        // a latecomer and no sign-in would start.
        var isUnderWay = Shared.Waiting != null;
        var waiting = Shared.Waiting ??= [];
        // Added before the client is asked, because the client may answer within the call. If
        // three tables initialize while one sign-in is open, the client gets one request and its
        // answer serves all three callbacks.
        waiting.Add(onComplete);
        if (isUnderWay) return;
        if (_client is null) Answer(SignInStatus.InternalError);
        else _client.SignInSilently(Answer);

        void Answer(SignInStatus status)
        {
            Note(nameof(AuthenticateSilent), status);
            // Cleared before the callbacks run. A callback that asks for another silent sign-in
            // then starts a new list, instead of adding to the one being enumerated, which would
            // throw. Handlers of the event run earlier, inside Note, so a request from them still
            // joins this list and is answered below.
            Shared.Waiting = null;
            foreach (var callback in waiting) Events.Tell(callback, IsAuthenticated);
        }
    }

    public void AuthenticateManually(Action<bool>? onComplete)
    {
        Tell("AuthenticateManually() called");
        // With nothing to ask, the current state is the answer: true when already signed in,
        // otherwise false for want of a client.
        if (IsAuthenticated || _client is null)
        {
            onComplete?.Invoke(IsAuthenticated);
            return;
        }
        _client.SignInManually(status =>
        {
            Note(nameof(AuthenticateManually), status);
            onComplete?.Invoke(IsAuthenticated);
        });
    }

    public void SubmitScore(long weeklyRpTotal, Action<bool>? onComplete)
    {
        var call = $"SubmitScore({weeklyRpTotal})";
        if (!CanCall(call))
        {
            onComplete?.Invoke(false);
            return;
        }
        Ask(call).ReportScore(weeklyRpTotal, leaderboardId, isTaken =>
        {
            Tell($"{call} result: success={isTaken}");
            onComplete?.Invoke(isTaken);
        });
    }

    public void LoadTopScores(int count, Action<LeaderboardFetchResult>? onComplete) => Load(ScoreStart.TopScores, count, onComplete);

    public void LoadPlayerCenteredScores(int count, Action<LeaderboardFetchResult>? onComplete) =>
        Load(ScoreStart.PlayerCentered, count, onComplete);

    public void LoadCurrentPlayerScore(Action<bool, long, long>? onComplete)
    {
        if (!CanCall(nameof(LoadCurrentPlayerScore)))
        {
            onComplete?.Invoke(false, 0, 0);
            return;
        }
        // The service's week is not the league's: without its start, last week's score would come back as this week's points.
        var start = timeSpan == ScoreSpan.AllTime ? 0 : LeaderboardCycleManager.FromUnix(timeSpan.StartAt(ScoreSpans.Now));
        // The social collection is asked only if the public one gives no score. The start was
        // worked out before the request, so an answer that arrives after the day or week has
        // turned still carries the start that held when it was asked for.
        LoadOwnScore(ScoreCollection.Public, score =>
        {
            if (score is null) LoadOwnScore(ScoreCollection.Social, Answer);
            else Answer(score);
        });

        // A null score means none was found and gives (false, 0, 0). A real score of 0 gives
        // (true, 0, start), so the two stay distinct.
        void Answer(long? score) => onComplete?.Invoke(score != null, score ?? 0, score is null ? 0 : start);
    }

    public void TryGetWeeklyResetUtc(Action<bool, long>? onComplete)
    {
        // Answers at once without asking the client, signed in or not.
        Tell("TryGetWeeklyResetUtc — не поддерживается плагином, success=false");
        onComplete?.Invoke(false, 0);
    }

    public void LoadLocalUserAvatar(Action<Texture?>? onComplete)
    {
        if (_client?.LocalUser is not { } user)
        {
            Tell("LoadLocalUserAvatar — нет авторизованного локального пользователя, null");
            onComplete?.Invoke(null);
            return;
        }
        Tell($"LoadLocalUserAvatar → url='{user.PictureUrl}'");
        Resolver.Need<RemoteAvatarLoader>().Load(user.PictureUrl, picture =>
        {
            Tell($"LoadLocalUserAvatar result: {(picture is null ? "null" : "loaded")}");
            onComplete?.Invoke(picture?.Texture);
        }, roundMask: true);
    }

    static void Tell(string line) => DebugConsole.Log("[Leaderboard/GPGS] " + line);

    static void Note(string call, SignInStatus status)
    {
        SetAuthenticated(status == SignInStatus.Success);
        Tell($"{call}() result: status={status}, authenticated={Shared.Authenticated}");
    }

    /// <summary>
    /// The gate for score requests. A refusal is logged with the values behind it, and the caller
    /// must then report failure itself.
    /// </summary>
    bool CanCall(string call)
    {
        if (IsSupported && IsAuthenticated && leaderboardId != "") return true;
        Tell($"{call} skipped — CanCall()==false (authenticated={IsAuthenticated}, leaderboardId='{leaderboardId}')");
        return false;
    }

    /// <summary>
    /// Call only after CanCall has returned true, since the client is taken as present. The client
    /// field is readonly, so a follow-up request such as the social one needs no second check for
    /// null.
    /// </summary>
    IGameServicesClient Ask(string call)
    {
        Tell($"{call} → leaderboardId='{leaderboardId}'");
        return _client!;
    }

    void Load(ScoreStart start, int count, Action<LeaderboardFetchResult>? onComplete)
    {
        var call = $"Load({start}, {count})";
        if (!CanCall(call))
        {
            onComplete?.Invoke(LeaderboardFetchResult.Failed());
            return;
        }
        // The count is forced into the range 1 to MaxRows: 0 asks for 1 row and 100 asks for 25.
        Ask(call).LoadScores(new(leaderboardId, start, Math.Clamp(count, 1, MaxRows), ScoreCollection.Public, timeSpan), page =>
        {
            // A missing page, an invalid one and one without rows all count as failure, so a
            // success holds at least one row.
            if (page is not { IsValid: true, Rows: { Count: > 0 } rows })
            {
                Tell($"OnScoresLoaded: invalid/empty data (valid={page?.IsValid}, count={page?.Rows.Count})");
                onComplete?.Invoke(LeaderboardFetchResult.Failed());
                return;
            }
            Tell($"OnScoresLoaded: {rows.Count} scores");
            // Taken before the profile request, so that a sign-out during it does not lose the
            // mark on the player's own row.
            var ownId = LocalPlayerId;
            _client!.LoadUsers([.. rows.Select(static row => row.UserId)], users =>
            {
                Tell($"LoadUsers resolved {users.Count}/{rows.Count} profiles");
                onComplete?.Invoke(ResultOf(rows, users, ownId));
            });
        });
    }

    static LeaderboardFetchResult ResultOf(IReadOnlyList<ScoreRow> rows, IReadOnlyList<ServiceUser> users, string ownId)
    {
        var result = new LeaderboardFetchResult { success = true };
        foreach (var row in rows)
        {
            // Empty ids are left out, or a row without an id would take the name of a profile
            // without one. If an id comes twice, the last profile counts.
            var user = users.LastOrDefault(known => known.Id != "" && known.Id == row.UserId);
            var entry = new RealPlayerEntry
            {
                playerId = row.UserId, displayName = user is { Name.Length: > 0 } ? user.Name : Loc.Get("player"),
                avatarUrl = user?.PictureUrl ?? "", score = row.Value, rank = row.Rank,
                isCurrentPlayer = ownId != "" && ownId == row.UserId,
            };
            // Only starts the loading. The result does not wait for pictures, so a texture can
            // still be null when the caller gets its entries.
            entry.LoadAvatar();
            result.entries.Add(entry);
        }
        Tell($"Load complete: {rows.Count} entries");
        return result;
    }

    /// <summary>
    /// Asks for a single row but reads the score from the page's PlayerScore, not from its rows.
    /// Gives null if the page is missing, invalid or has no score for the player.
    /// </summary>
    void LoadOwnScore(ScoreCollection collection, Action<long?> done)
    {
        var (call, isAnswered) = ($"LoadCurrentPlayerScore({collection})", false);
        Ask(call).LoadScores(new(leaderboardId, ScoreStart.PlayerCentered, 1, collection, timeSpan), page =>
        {
            if (isAnswered) return;     // the service may answer from its cache first, and then again
            isAnswered = true;
            var score = page is { IsValid: true } ? page.PlayerScore?.Value : null;
            Tell($"{call} result: {(score is null ? $"invalid/empty data (status={page?.Status})" : $"score={score}")}");
            done(score);
        });
    }
}
