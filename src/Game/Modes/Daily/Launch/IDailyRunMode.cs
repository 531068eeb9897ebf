namespace Spindrift.Modes;

/// <summary>Infinite or Time Attack, for code shared by both.</summary>
public interface IDailyRunMode
{
    DailyRunConfig Config { get; }

    DailyRunProgress Progress { get; }

    DailyAttempts Attempts { get; }

    DailyLeaderboards Leaderboards { get; }

    DailyRewards Rewards { get; }

    DailyAnalytics Analytics { get; }

    /// <summary>The run last launched. It remains after its end, for the result.</summary>
    DailyRunSession? CurrentRun { get; }

    bool IsLoaded { get; }

    bool IsUnlocked { get; }

    bool IsRunInProgress { get; }

    /// <summary>Whether a run's rings are being generated. The mode's upgrades apply already, or the rings would be too weak.</summary>
    bool IsPreparingRun { get; }

    /// <summary>Whether the lobby should open the mode's window, because a run has ended.</summary>
    bool ReturnToWindowPending { get; }

    bool PlayAgainPending { get; }

    bool LaunchFailedPending { get; }

    void RefreshPeriod();

    /// <summary>Starts a run; returns whether its level is being entered. Nothing is charged until play begins there.</summary>
    bool StartRun(bool ignoreAttemptLimit);

    /// <summary>Today's rings for display only: their hit points are meaningless, and nothing is stored.</summary>
    IEnumerable<RingModel> PreviewRings();

    /// <summary>Asks the lobby to start another run.</summary>
    void RequestPlayAgain();

    bool ConsumeReturnToWindow();

    bool ConsumePlayAgain();

    bool ConsumeLaunchFailed();
}
