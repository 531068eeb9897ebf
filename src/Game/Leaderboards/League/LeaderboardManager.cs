using static Spindrift.Leaderboards.LeaderboardCycleManager;

namespace Spindrift.Leaderboards;

/// <summary>
/// The weekly league, and the only owner of its record. Until its participants are there (it is switched off, or waits for the player
/// to sign in or decline) it answers with nothing and counts no run.
/// </summary>
public sealed partial class LeaderboardManager
{
    public const string ParametersType = "leaderboard";
    public const int MaxLeaderboardNotifsPerCycle = 3;

    const int ClaimedRewardsKept = 10;

    readonly ServerJsonParameters serverParameters;
    readonly PersistentPrefsManager prefsManager;
    PlayerLeaderboardSaveData? saveData;
    ScoreBoosterManager? boosterManager;

    /// <summary>Null when it has to be built again.</summary>
    List<LeaderboardEntry>? cachedEntries;

    /// <summary>The record as it was last read or written here.</summary>
    string? _storedText;

    public LeaderboardManager(
        ServerJsonParametersManager serverParameters, PersistentPrefsManager prefsManager, ILeaderboardBackend backend)
    {
        (this.serverParameters, this.prefsManager) = (serverParameters[ParametersType], prefsManager);
        Backend = preferredBackend = backend;
        backend.AuthenticationChanged += OnPreferredBackendAuthenticationChanged;
    }

    /// <summary>A new week has begun, the very first one too.</summary>
    public event Action? OnCycleFinished;

    /// <summary>Null until <see cref="LoadAsync"/> has run.</summary>
    public LeaderboardConfig? Config { get; private set; }

    public ITimer CycleTimer { get; } = new NotScriptletTimer();

    public bool IsLoaded => Config is { Enabled: true };

    public string ActiveCycleId => saveData?.cycleId ?? "";

    public float PlayerRp => saveData?.playerRp ?? 0;

    /// <summary>The head start with which the week began.</summary>
    public float SeedRp => saveData?.seedRp ?? 0;

    public bool HasOpenedLeaderboardThisCycle => saveData is { lastBoardOpenTs: > 0 } && saveData.lastBoardOpenTs >= saveData.cycleStartTs;

    public bool IsBoosterActive => boosterManager is { IsActive: true };

    public float BoosterDurationMinutes => Rules.ScoreBoosterDurationMinutes;

    public IReadOnlyList<WeeklyReward>? WeeklyRewards => Config?.WeeklyRewards;

    public string LeaderboardId => Config?.LeaderboardId ?? "";

    LeaderboardConfig Rules => Config ?? throw new InvalidOperationException("The league has not loaded yet");

    /// <summary>For what runs only once the participants are there.</summary>
    PlayerLeaderboardSaveData Record => saveData!;

    public static string BuildRewardId(string cycleId, int rank) => $"{cycleId}_rank{rank}";

    /// <summary>Does not wait for the sign-in: the participants may come some frames after it.</summary>
    public IEnumerator LoadAsync()
    {
        LeaderboardBotPool? pool = null;
        for (var load = LeaderboardConfig.LoadPoolAsync(loaded => pool = loaded); load.MoveNext();) yield return null;
        while (!serverParameters.IsLoaded) yield return null;
        Config = new LeaderboardConfig(serverParameters.Data, pool);
        if (Config.Enabled) ChooseBackend();
    }

    /// <summary>A run that began in another week counts for nothing.</summary>
    public void OnRunCompleted(int ringsDestroyed, int stageReached, int coinsEarned, string? runId, string? cycleIdAtRunStart)
    {
        if (ThisWeek() is not { } data || cycleIdAtRunStart != data.cycleId) return;
        var (now, isBoosted) = (GetUtcNow(), IsBoosterActive);
        if (!IsSameTrustedDay(data.dailyRpDayTs, now)) (data.dailyRpEarned, data.dailyRpDayTs) = (0, now);
        var awarded = RankPointsCalculator.CalculateFinalRp(
            ringsDestroyed, stageReached, coinsEarned, data.dailyRpEarned, isBoosted, Rules, out var baseRp, out _, out data.dailyRpEarned);
        SetPlayerRp((long)data.playerRp + awarded);
        data.recentRunRpHistory = [.. data.recentRunRpHistory.Append(baseRp).TakeLast(3 * Rules.RollingAvgRunsCount)];
        ApplyDriftToAllBots();

        // The place before is the one that the player last saw.
        var from = GetPlayerRank();
        cachedEntries = null;
        EmitRankChangeEvents(from, GetPlayerRank(), data.cycleId);
        LeaderboardTelemetry.TrackRpEarned(data.cycleId, runId ?? "", baseRp, awarded, isBoosted);
        Save();
        TrySubmitScore();
    }

    /// <summary>The same list until something changes it; that the bots drift does not.</summary>
    public IReadOnlyList<LeaderboardEntry> GetLeaderboardEntries() => ThisWeek() is null ? Array.Empty<LeaderboardEntry>() : Table();

    public LeaderboardEntry? GetPlayerEntry() => LeaderboardSortSystem.FindPlayerEntry(GetLeaderboardEntries());

    public int GetPlayerRank() => GetPlayerEntry()?.rank ?? 1;

    public LeaderboardEntry? GetNearestUpperBot() => LeaderboardSortSystem.FindNearestUpperBot(GetLeaderboardEntries());

    public LeaderboardEntry? GetNearestLowerBot() => LeaderboardSortSystem.FindNearestLowerBot(GetLeaderboardEntries());

    public BotState? GetBotState(string botId) =>
        saveData?.localWindowBots.Concat(saveData.formerRealBots).FirstOrDefault(bot => bot.botId == botId);

    public BotPersona? GetBotPersona(string botId) =>
        saveData?.localWindowPersonas.Concat(saveData.formerRealPersonas).FirstOrDefault(persona => persona.botId == botId);

    /// <summary>Counts as a look at the board. It is stored with the next change.</summary>
    public void ApplyBotsDrift()
    {
        if (ThisWeek() is not { } data) return;
        data.lastBoardOpenTs = GetUtcNow();
        ApplyDriftToAllBots();
    }

    public void OnLeaderboardOpened(string source)
    {
        if (saveData is null) return;
        ApplyBotsDrift();
        cachedEntries = null;
        LeaderboardTelemetry.TrackLeaderboardOpened(ActiveCycleId, GetPlayerRank(), PlayerRp, source);
        Save();
        SyncWithBackend("open");
    }

    public void ActivateBooster(string source)
    {
        if (boosterManager is null) return;
        boosterManager.Activate(source, BoosterDurationMinutes);
        LeaderboardTelemetry.TrackScoreBoosterUsed(source, BoosterDurationMinutes, Rules.ScoreBoosterMultiplier);
        Save(force: true);
    }

    public long GetBoosterRemainingSeconds() => boosterManager?.GetRemainingSeconds() ?? 0;

    public PendingReward? GetUnclaimedReward() => ThisWeek() is { } data ? LeaderboardRewardSystem.GetUnclaimedReward(data) : null;

    /// <summary>What the present place would win.</summary>
    public WeeklyReward? GetCurrentReward() => saveData is null ? null : LeaderboardRewardSystem.GetRewardForRank(GetPlayerRank(), Rules);

    public int GetNextBetterRewardRank() => saveData is null ? -1 : LeaderboardRewardSystem.GetNextBetterRewardRank(GetPlayerRank(), Rules);

    /// <summary>The goods are the player's when it returns true.</summary>
    public bool TryClaimReward(string cycleId, out PendingReward? reward)
    {
        reward = null;
        if (saveData is null || !LeaderboardRewardSystem.TryClaimReward(saveData, cycleId, out reward)) return false;
        Save(force: true);
        LeaderboardTelemetry.TrackWeekRewardClaimed(cycleId, reward!.finalRank, BuildRewardId(cycleId, reward.finalRank));
        return true;
    }

    public bool CanSendLeaderboardNotification(long utcNow) =>
        saveData is { leaderboardNotifsSentThisCycle: < MaxLeaderboardNotifsPerCycle } && !WasLeaderboardNotificationSentToday(utcNow);

    public bool WasLeaderboardNotificationSentToday(long utcNow) =>
        saveData is { lastLeaderboardNotifSentTs: > 0 and var sent } && IsSameTrustedDay(sent, utcNow);

    public void RecordLeaderboardNotificationSent(long utcNow)
    {
        if (saveData is null) return;
        saveData.lastLeaderboardNotifSentTs = utcNow;
        saveData.leaderboardNotifsSentThisCycle++;
        Save();
    }

    public long GetSecondsUntilCycleEnd() => (long)Math.Ceiling(GetPreciseSecondsUntilCycleEnd());

    public double GetPreciseSecondsUntilCycleEnd()
    {
        var now = PreciseNow;
        return Math.Max(0, GetCycleEndTs((long)now, Rules.CycleDurationDays) - now);
    }

    public void DebugAddRp(int amount)
    {
        if (ThisWeek() is not { } data) return;
        SetPlayerRp((long)data.playerRp + amount);
        ApplyDriftToAllBots();
        cachedEntries = null;
        Save();
    }

    List<LeaderboardEntry> Table() => cachedEntries ??= LeaderboardSortSystem.BuildSortedEntries(Record, PlayerDisplayName,
        Rules.GetFlagSprite(Game.Current.Devices.Machine.Region), PlayerAvatar, Rules, GetActiveRealEntries(), GetCachedRealEntries());

    void SetPlayerRp(long rp) => (Record.playerRp, Record.playerTieBreakerTs) = (LeaderboardSortSystem.ClampToRp(rp), GetUtcNow());

    void ApplyDriftToAllBots()
    {
        var now = GetUtcNow();
        BotDriftSystem.ApplyDrift(Record.localWindowBots, Record.playerRp, Rules, now);
        BotDriftSystem.ApplyDriftWithoutClamp(Record.formerRealBots, Rules, now);
    }

    void EmitRankChangeEvents(int from, int to, string cycleId)
    {
        if (from == to) return;
        LeaderboardTelemetry.TrackRankChanged(cycleId, from, to);
        foreach (var row in Table())
        {
            if (to < row.rank && row.rank <= from) LeaderboardTelemetry.TrackOvertookBot(cycleId, row.botId, PlayerRp, row.currentRp);
            if (from <= row.rank && row.rank < to) LeaderboardTelemetry.TrackOvertakenByBot(cycleId, row.botId, PlayerRp, row.currentRp);
        }
    }
}
