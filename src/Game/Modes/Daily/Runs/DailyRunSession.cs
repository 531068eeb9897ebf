namespace Spindrift.Modes;

/// <summary>
/// One endless run of a mode: provides the rings, counts keys and coins, and stores snapshots. The attempt is charged when play begins. The
/// run's record, its coins and the removal of its snapshot change in one frame, so they are saved together.
/// </summary>
public abstract class DailyRunSession : IInfiniteRunSession
{
    /// <summary>Seconds of play between two snapshots.</summary>
    public const float AutosavePeriod = 5;

    readonly IEnumerator<RingModel> _rings;
    readonly DailyRunConfig _config;
    readonly bool _isCharged;
    float _autosaveTimer;

    /// <param name="isCharged">Whether the run may cost a ticket. It counts as an attempt in any case.</param>
    protected DailyRunSession(IDailyRunMode mode, IEnumerable<RingModel> rings, bool isCharged)
    {
        (Mode, _config, _rings, _isCharged) = (mode, mode.Config, rings.GetEnumerator(), isCharged);
        KeysLimit = Math.Max(0, Math.Min(_config.KeysPerRunLimit, _config.KeysPerDayLimit - Progress.DayKeys));
    }

    /// <summary>Raised when the score or the number of keys has changed.</summary>
    public event Action? OnScoreChanged;

    public event Action<DailyRunSession>? OnFinished;

    public IDailyRunMode Mode { get; }

    public abstract string HudTitle { get; }

    /// <summary>The settings at the time when the run was created.</summary>
    public virtual DailyRunConfig Config => _config;

    public DailyRunProgress Progress => Mode.Progress;

    /// <summary>The number of rings passed.</summary>
    public int Score { get; private set; }

    /// <summary>The value ranked in the tables: rings or milliseconds.</summary>
    public abstract int Result { get; }

    /// <summary>Whether the result is possible. If not, it is left out of best scores and tables.</summary>
    public bool IsPlausible { get; protected set; } = true;

    public int KeysCollected { get; private set; }

    public int KeysLimit { get; }

    public bool IsKeyLimitReached => KeysCollected >= KeysLimit;

    public float CoinTally { get; private set; }

    public int CoinsPaid { get; private set; }

    public int CoinMultiplier { get; private set; } = 1;

    /// <summary>Whether the run would have paid more coins, but the day has no more of them.</summary>
    public bool IsCoinLimitReached { get; private set; }

    public bool IsStarted { get; private set; }

    public bool IsFinished { get; private set; }

    public bool ExitedFromMenu { get; private set; }

    /// <summary>The day's best score before this run was recorded.</summary>
    public int PreviousDayBest { get; private set; }

    /// <summary>The week's best score before this run was recorded.</summary>
    public int PreviousWeekBest { get; private set; }

    public bool IsFirstRunOfDay { get; private set; }

    /// <summary>The day's place before this run was recorded; 0 if there was none.</summary>
    public int DayRankBefore { get; private set; }

    /// <summary>The week's place before this run was recorded; 0 if there was none.</summary>
    public int WeekRankBefore { get; private set; }

    /// <summary>Whether the run has beaten an earlier one of the day.</summary>
    public bool HasBeatenDayBest => IsPlausible && !IsFirstRunOfDay && Result > PreviousDayBest;

    public bool HasDayBest => Progress.DayRuns > 0;

    public InfiniteCoinPayoutConfig CoinPayout => _config.CoinPayout;

    public bool AppliesRewardedCoinX2 => CoinPayout.ApplyRewardedX2;

    public Material? LineMaterial => DailyRings.Balance.lineMaterial;

    public Material? SlowEffectMaterial => DailyRings.Balance.slowEffectMaterial;

    public int MinAliveRings => Math.Max(2, _config.Tail.MinAliveRings);

    public float RingSpacing => DailyRings.Balance.scaleStepPerRing;

    public abstract float StagnationSeconds { get; }

    public abstract float StagnationShrinkMultiplier { get; }

    /// <summary>The number of this attempt on its day, from 1.</summary>
    public int AttemptNumber { get; private set; }

    public float ActiveSeconds { get; private set; }

    protected string RunId { get; } = Guid.NewGuid().ToString("N");

    protected bool IsPlayed => IsStarted && !IsFinished;

    protected abstract string SnapshotKey { get; }

    public virtual RingModel? NextRing() => _rings.MoveNext() ? _rings.Current : null;

    public void AddCoinTally(float coins)
    {
        if (IsPlayed && coins > 0) CoinTally += coins;
    }

    public void OnRunStarted()
    {
        if (IsStarted || IsFinished) return;
        IsStarted = true;
        if (_isCharged) Mode.Attempts.ConsumeForRun();
        else Progress.ConsumeAttempt();
        AttemptNumber = Progress.AttemptsUsed;
        SaveSnapshot();
        ReportStart();
        if (!Game.Current.HasFocus) OnFocusChanged(hasFocus: false);      // the game may have lost the focus while the level loaded
    }

    /// <summary>Counts passed rings. Returns the keys from gates among them, which the level pays.</summary>
    public int OnRingsPassed(int total)
    {
        if (total <= Score) return 0;
        var keys = 0;
        for (; Score < total; Score++) keys += GrantKeys(Pass(Score));
        Events.Tell(OnScoreChanged);
        return keys;
    }

    public bool TryGrantEscapeKey()
    {
        if (GrantKeys(1) == 0) return false;
        Events.Tell(OnScoreChanged);
        return true;
    }

    /// <summary>Counts keys up to the limit; returns how many were granted.</summary>
    public int GrantKeys(int count)
    {
        var granted = Math.Clamp(count, 0, KeysLimit - KeysCollected);
        KeysCollected += granted;
        return granted;
    }

    public void OnActiveTick(float seconds)
    {
        ActiveSeconds += seconds;
        if ((_autosaveTimer += seconds) < AutosavePeriod) return;
        _autosaveTimer = 0;
        SaveSnapshot();
    }

    /// <summary>Pauses the run without the focus, even where the game itself continues.</summary>
    public void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) Resolver.Find<ITimeScale>()?.Remove(this);
        else if (IsPlayed) Resolver.Find<ITimeScale>()?.Set(this, 0);
        if (!hasFocus) SaveSnapshot();
    }

    public void SaveSnapshot()
    {
        if (IsPlayed) RunSnapshots.Save(SnapshotKey, Snapshot());
    }

    public void OnRunFinished(InfiniteRunStats stats)
    {
        if (IsFinished) return;
        (IsFinished, ExitedFromMenu) = (true, stats.exitedFromMenu);
        Resolver.Find<ITimeScale>()?.Remove(this);
        Mode.RefreshPeriod();
        (PreviousDayBest, PreviousWeekBest, IsFirstRunOfDay) = (Progress.DayBest, Progress.WeekBest, !HasDayBest);
        if (IsStarted) Settle(stats);
        Events.Tell(OnFinished, this);
    }

    public abstract string GetReviveDescription();

    public abstract InfiniteExitTexts GetExitTexts();

    internal abstract DailyRunHud CreateHud();

    /// <summary>Counts a ring as passed; returns the keys it is worth.</summary>
    protected abstract int Pass(int ring);

    protected abstract object Snapshot();

    protected abstract void RecordRun(int countedCoins);

    protected abstract void ReportStart();

    protected abstract void ReportEnd(InfiniteRunStats stats, InfiniteCoinStats coins);

    void Settle(InfiniteRunStats stats)
    {
        var coins = InfiniteCoinStats.Of(CoinTally, stats.coinMultiplier, CoinPayout, Progress);
        (CoinsPaid, CoinMultiplier, IsCoinLimitReached) = (coins.payout.paid, coins.multiplier, coins.payout.cappedDay);
        DayRankBefore = Mode.Leaderboards.GetTable(InfiniteLeaderboardPeriod.Day).PlayerRank;
        WeekRankBefore = Mode.Leaderboards.GetTable(InfiniteLeaderboardPeriod.Week).PlayerRank;
        RecordRun(coins.payout.counted);
        coins.Pay();
        RunSnapshots.Clear(SnapshotKey);
        ReportEnd(stats, coins);
    }
}
