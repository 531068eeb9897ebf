namespace Spindrift.Modes;

/// <summary>Infinite or Time Attack, for whatever serves both alike.</summary>
public interface IDailyRunMode
{
    DailyRunConfig Config { get; }

    DailyRunProgress Progress { get; }

    DailyAttempts Attempts { get; }

    DailyLeaderboards Leaderboards { get; }

    DailyRewards Rewards { get; }

    DailyAnalytics Analytics { get; }

    /// <summary>That of the last launch. It stays when it has ended, for the result.</summary>
    DailyRunSession? CurrentRun { get; }

    bool IsLoaded { get; }

    bool IsUnlocked { get; }

    bool IsRunInProgress { get; }

    /// <summary>Its rings are being made. The mode's upgrades count already, or the rings would be made for weaker ones.</summary>
    bool IsPreparingRun { get; }

    /// <summary>A run has ended: the lobby is to open the mode's window.</summary>
    bool ReturnToWindowPending { get; }

    bool PlayAgainPending { get; }

    bool LaunchFailedPending { get; }

    void RefreshPeriod();

    /// <summary>Whether its level is being entered. Nothing is paid until play begins there.</summary>
    bool StartRun(bool ignoreAttemptLimit);

    /// <summary>Today's rings as they look. Their hit points mean nothing, and nothing is stored.</summary>
    IEnumerable<RingModel> PreviewRings();

    /// <summary>A wish that the lobby fulfils.</summary>
    void RequestPlayAgain();

    bool ConsumeReturnToWindow();

    bool ConsumePlayAgain();

    bool ConsumeLaunchFailed();
}
