using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>
/// A mode that ranks the best score of the day and rewards the final place. After loading, its tables must be initialised; from then on
/// finished days and weeks are settled automatically. The screens depend only on this class.
/// </summary>
public abstract class DailyMode(ServerJsonParametersManager serverParameters) : ModeManager(serverParameters)
{
    bool _isSettling;

    /// <summary>The settings, replaced whenever the document changes. Available once loaded, like the progress.</summary>
    public abstract DailyConfig Config { get; }

    public abstract DailyProgress Progress { get; }

    public abstract DailyLeaderboards Leaderboards { get; }

    public abstract DailyRewards Rewards { get; }

    /// <summary>Null if the mode sends no analytics.</summary>
    public virtual DailyAnalytics? Analytics => null;

    protected bool LeaderboardsReady { get; private set; }

    /// <summary>Sets up the tables. The league is optional, since it only provides names and pictures for the bots.</summary>
    public void InitializeLeaderboards(LeaderboardManager? leaderboardManager)
    {
        if (!IsEnabled || LeaderboardsReady) return;
        Leaderboards.Initialize(leaderboardManager);
        LeaderboardsReady = true;
        OnLeaderboardsInitialized();
        // Yesterday's place depends on yesterday's rows, so it is settled before today's are fetched.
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
        // Settling changes the progress, which calls this again.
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

/// <summary>Base of the managers of daily modes.</summary>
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
