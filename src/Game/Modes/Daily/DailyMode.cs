using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>
/// A mode whose best score of the day is ranked, and paid by its place when the day is over. It is loaded, then its tables are
/// initialised; from there on finished days and weeks settle by themselves. Screens need nothing but this to serve any of them.
/// </summary>
public abstract class DailyMode(ServerJsonParametersManager serverParameters) : ModeManager(serverParameters)
{
    bool _isSettling;

    /// <summary>There once it is loaded, as is the progress. Another one after every change of the document.</summary>
    public abstract DailyConfig Config { get; }

    public abstract DailyProgress Progress { get; }

    public abstract DailyLeaderboards Leaderboards { get; }

    public abstract DailyRewards Rewards { get; }

    /// <summary>Not every mode reports.</summary>
    public virtual DailyAnalytics? Analytics => null;

    protected bool LeaderboardsReady { get; private set; }

    /// <summary>Also without a league, which only lends the bots their names and faces.</summary>
    public void InitializeLeaderboards(LeaderboardManager? leaderboardManager)
    {
        if (!IsEnabled || LeaderboardsReady) return;
        Leaderboards.Initialize(leaderboardManager);
        LeaderboardsReady = true;
        OnLeaderboardsInitialized();
        // Yesterday's rows decide yesterday's place, so it is settled before today's are asked for.
        Progress.OnStateChanged += ProcessPendingResults;
        OtherDevices.Heard += ProcessPendingResults;
        ProcessPendingResults();
        Leaderboards.OnRunRecorded();
    }

    public void RefreshPeriod()
    {
        if (IsEnabled) Progress.CheckPeriodReset(InfiniteClock.UtcNow);
    }

    protected virtual void OnLeaderboardsInitialized() { }

    private protected override void OnLoaded()
    {
        RefreshPeriod();
        DateTimeProvider.OnDateTimeChanged += RefreshPeriod;
    }

    void ProcessPendingResults()
    {
        // Settling changes the progress, which leads here again.
        if (_isSettling || Progress.PendingDays.Count + Progress.PendingWeeks.Count == 0 || !OtherDevices.MayClose) return;
        _isSettling = true;
        try
        {
            Rewards.ProcessPending();
        }
        finally
        {
            _isSettling = false;
        }
    }
}

/// <summary>What the manager of a daily mode derives from.</summary>
public abstract class DailyMode<TConfig, TProgress>(ServerJsonParametersManager serverParameters) : DailyMode(serverParameters)
    where TConfig : DailyConfig where TProgress : DailyProgress
{
    TConfig _config = null!;
    TProgress _progress = null!;

    public sealed override TConfig Config => _config;

    public sealed override TProgress Progress => _progress;

    protected abstract TConfig ReadConfig(GameParametersCollection parameters);

    protected abstract TProgress LoadProgress();

    private protected sealed override bool Configure(GameParametersCollection parameters) => (_config = ReadConfig(parameters)).Enabled;

    private protected sealed override void LoadState() => _progress = LoadProgress();
}
