namespace Spindrift.Leaderboards;

// Exchanges scores and rows with the online board.
public sealed partial class LeaderboardManager
{
    RealPlayerCache realCache = new();
    bool isSyncing, playerScoreReconciled, playerAvatarLoading;

    /// <summary>Raised when the real rows, the player's picture or the account have changed.</summary>
    public event Action? OnRealEntriesUpdated;

    /// <summary>Raised when a synchronisation has ended, even if it was given up.</summary>
    public event Action? OnSyncCompleted;

    public Sprite? PlayerAvatar { get; private set; }

    public bool IsWaitingForFirstRealEntries => isSyncing && CanUseBackend && GetActiveRealEntries() is null;

    public bool IsWaitingForPlayerScore => isSyncing && CanUseBackend && !playerScoreReconciled;

    /// <summary>Whether the table must not be shown yet.</summary>
    public bool IsLoading => IsWaitingForFirstRealEntries || IsWaitingForPlayerScore;

    bool IsProgressOwnedByCurrentAccount => Backend.LocalPlayerId is var id && (id == "" || id == Record.ownerPlayerId);

    /// <summary>The real players shown in the table; null if there are none.</summary>
    public IReadOnlyList<RealPlayerEntry>? GetActiveRealEntries() =>
        Config is { UseOnlineLeaderboard: true } && backendMode == BackendMode.Online ? GetCachedRealEntries() : null;

    /// <summary>
    /// The real players among whom the player last saw their place. Signed out, they may not have become bots yet.
    /// </summary>
    IReadOnlyList<RealPlayerEntry>? GetLastSeenRealEntries() =>
        GetActiveRealEntries() ?? (Record.formerRealBots.Count > 0 ? null : GetCachedRealEntries());

    /// <summary>The real players last fetched this week, whether or not the player is signed in; null if there are none.</summary>
    public IReadOnlyList<RealPlayerEntry>? GetCachedRealEntries() =>
        realCache.entries.Count > 0 && realCache.cycleId == saveData?.cycleId ? realCache.entries : null;

    public void SyncWithBackend(string reason)
    {
        var call = $"SyncWithBackend('{reason}')";
        if (saveData is null || !CanUseBackend || isSyncing)
        {
            Tell($"{call} skipped — backend={Backend.BackendName}, canUseBackend={CanUseBackend}, isSyncing={isSyncing}");
            return;
        }
        Tell($"{call} start — backend={Backend.BackendName}, alreadyAuthenticated={Backend.IsAuthenticated}");
        isSyncing = true;
        var week = ActiveCycleId;
        if (Backend.IsAuthenticated) Exchange(isSignedIn: true);
        else Backend.AuthenticateSilent(Exchange);

        void Exchange(bool isSignedIn)
        {
            if (!isSignedIn)
            {
                End("aborted — authentication failed");
                return;
            }
            BindProgressToCurrentAccount();
            if (PlayerAvatar is null) RefreshPlayerAvatar();
            ReconcilePlayerScore(() => FlushPendingSubmit(() => RefreshRealEntries(() => End("complete"))));
        }

        void End(string outcome)
        {
            isSyncing = false;
            Tell($"{call} {outcome}");
            Events.Tell(OnSyncCompleted);
            if (week != ActiveCycleId) SyncWithBackend("new-week");     // these answers were about the old one
        }
    }

    /// <summary>Sends the score. If that fails, the next synchronisation sends it again.</summary>
    public void TrySubmitScore()
    {
        if (saveData is null || !IsOnlineActive) return;
        if (!IsProgressOwnedByCurrentAccount) SyncWithBackend("account-changed");
        else if (saveData.lastSubmittedRp < saveData.playerRp) Submit(done: null);
    }

    /// <summary>Turns this week's real players into bots, so that a player who is not signed in keeps the same rivals.</summary>
    public void ConvertCachedRealPlayersToBots()
    {
        if (saveData is not { formerRealBots.Count: 0 } data || backendMode != BackendMode.BotFallback) return;
        if (GetCachedRealEntries() is not { } real) return;
        BotGenerator.ConvertRealPlayers(real, realCache.fetchedTs, Rules, out data.formerRealPersonas, out data.formerRealBots);
        Tell($"{data.formerRealBots.Count} cached real players converted to bots (playing with bots)");
        ApplyDriftToAllBots();
        Save();
        ShowNewRows();
    }

    void ShowNewRows()
    {
        cachedEntries = null;
        Events.Tell(OnRealEntriesUpdated);
    }

    void Keep(RealPlayerCache cache)
    {
        (realCache, cachedEntries) = (cache, null);
        if (requiresBackendLogin) RealPlayerCacheStorage.SaveAsync(cache);
    }

    IEnumerator ReadStoredRealPlayers()
    {
        if (!requiresBackendLogin) yield break;
        RealPlayerCache? stored = null;
        RealPlayerCacheStorage.LoadAsync(cache => stored = cache);
        while (stored is null) yield return null;
        realCache = stored;
    }

    /// <summary>Loads the portraits of the stored rows, which may need the network.</summary>
    void LoadStoredPortraits()
    {
        if (GetCachedRealEntries() is not { } stored) return;
        var missing = stored.Count;
        foreach (var row in stored)
        {
            row.LoadAvatar(() =>
            {
                if (--missing == 0) ShowNewRows();
            });
        }
    }

    /// <summary>Starts the week anew for another account; the bots, the day's count and the prizes stay.</summary>
    void BindProgressToCurrentAccount()
    {
        if (IsProgressOwnedByCurrentAccount) return;
        var (data, before, id) = (Record, Record.ownerPlayerId, Backend.LocalPlayerId);
        data.ownerPlayerId = id;
        if (before == "")
        {
            Tell($"Progress bound to account '{id}' (rp={data.playerRp})");
            Save();
            return;
        }
        Tell($"Account changed '{before}' → '{id}' — weekly progress reset: rp {data.playerRp} → seed {(int)data.seedRp}");
        SetPlayerRp((long)data.seedRp);
        (data.lastSubmitCycleId, data.lastSubmittedRp, PlayerAvatar) = (data.cycleId, 0, null);
        Save();
        Keep(new RealPlayerCache { cycleId = data.cycleId });
        ShowNewRows();
    }

    void RefreshPlayerAvatar()
    {
        if (playerAvatarLoading) return;
        playerAvatarLoading = true;
        Backend.LoadLocalUserAvatar(picture =>
        {
            playerAvatarLoading = false;
            if (picture is null) return;
            PlayerAvatar = Sprite.Whole(picture);
            ShowNewRows();
        });
    }

    /// <summary>Raises the points to the online score if more were earned on another device. Never lowers them.</summary>
    void ReconcilePlayerScore(Action done) => Backend.LoadCurrentPlayerScore((ok, score, windowStart) =>
    {
        var data = Record;
        var isHigher = ok && score > data.playerRp;
        if (isHigher && windowStart >= 1 && windowStart < data.cycleStartTs)
        {
            Tell($"Reconcile: server score {score} ignored — window started at {windowStart}, before cycle start {data.cycleStartTs}");
        }
        else if (isHigher && data.lastSubmitCycleId == data.cycleId)
        {
            Tell($"Reconcile: rp raised to server score {data.playerRp} → {score}");
            SetPlayerRp(score);
            (data.lastSubmittedRp, cachedEntries) = (data.playerRp, null);
            Save();
        }
        playerScoreReconciled = true;
        done();
    });

    void FlushPendingSubmit(Action done)
    {
        if (Record.lastSubmittedRp < Record.playerRp || Record.lastSubmitCycleId != Record.cycleId) Submit(done);
        else done();
    }

    /// <summary>Sends the score and records what was sent, since points or week may have changed by the time of the answer.</summary>
    void Submit(Action? done)
    {
        var (cycleId, rp) = (Record.cycleId, Record.playerRp);
        Backend.SubmitScore(rp, isTaken =>
        {
            if (isTaken && cycleId == Record.cycleId)
            {
                (Record.lastSubmitCycleId, Record.lastSubmittedRp) = (cycleId, rp);
                Save();
            }
            done?.Invoke();
        });
    }

    void RefreshRealEntries(Action done)
    {
        var cycleId = Record.cycleId;
        Backend.LoadTopScores(Rules.LeaderboardWindowSize, fetched =>
        {
            if (fetched.success && cycleId == Record.cycleId)
            {
                var now = LeaderboardCycleManager.GetUtcNow();
                Keep(new() { cycleId = cycleId, fetchedTs = now, weeklyResetUtc = fetched.weeklyResetUtc, entries = fetched.entries });
                if (Record.formerRealBots.Count > 0)
                {
                    (Record.formerRealBots, Record.formerRealPersonas) = ([], []);
                    Save();
                }
                ShowNewRows();
            }
            done();
        });
    }
}
