using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>
/// Base of the managers of daily modes with endless runs. It launches runs, and settles one that was interrupted by closing the game.
/// </summary>
public abstract class DailyRunManager<TConfig, TProgress, TRun> : DailyMode<TConfig, TProgress>, IDailyRunMode
    where TConfig : DailyRunConfig where TProgress : DailyRunProgress where TRun : DailyRunSession
{
    readonly PendingFlag _playAgain = new(), _launchFailed = new();
    readonly ILevelManager? _levelManager;
    readonly DailyLaunch _launch;
    readonly string _modeKey;

    protected DailyRunManager(ServerJsonParametersManager serverParameters, ILevelManager? levelManager, string modeKey, DailyLaunch launch)
        : base(serverParameters)
    {
        (_levelManager, _modeKey, _launch) = (levelManager, modeKey, launch);
        launch.Failed += DropFailedLaunch;
    }

    public abstract DailyAttempts Attempts { get; }

    public abstract override DailyAnalytics Analytics { get; }

    public TRun? CurrentRun { get; private set; }

    public override bool IsUnlocked =>
        IsEnabled && ModeUnlock.IsReached(_modeKey, _levelManager, Config.UnlockRuns, Config.UnlockLevel);

    public bool IsRunInProgress => CurrentRun is { IsFinished: false };

    public bool IsPreparingRun { get; private set; }

    public bool PlayAgainPending => _playAgain.IsSet;

    public bool LaunchFailedPending => _launchFailed.IsSet;

    DailyRunConfig IDailyRunMode.Config => Config;

    DailyRunProgress IDailyRunMode.Progress => Progress;

    DailyRunSession? IDailyRunMode.CurrentRun => CurrentRun;

    protected virtual bool IsFreeToStart => !IsRunInProgress;

    public bool StartRun(bool ignoreAttemptLimit)
    {
        if (!IsUnlocked || !IsFreeToStart) return false;
        if (!ignoreAttemptLimit && Attempts.State == InfiniteAttemptState.NoTickets) return false;
        return _launch.Start(Prepare(isCharged: !ignoreAttemptLimit));
    }

    public abstract IEnumerable<RingModel> PreviewRings();

    public void RequestPlayAgain() => _playAgain.IsSet = true;

    public bool ConsumePlayAgain() => _playAgain.Consume();

    public bool ConsumeLaunchFailed() => _launchFailed.Consume();

    /// <summary>Prepares a run for the gallery, which builds its level next, even if the mode is locked.</summary>
    internal TRun Stage()
    {
        _launch.Await(Prepare(isCharged: false));
        return CurrentRun!;
    }

    /// <summary>Connects the mode to the shop and rewards for its tickets, and to its tutorial.</summary>
    internal void Join(ModeIntroTutorial.Mode explained)
    {
        if (!IsEnabled) return;
        var tickets = JoinTickets(Attempts.Kind, ShowWindow);
        (tickets.Ad, tickets.Restocked) = (Attempts, ShowWindow);
        tickets.Bought = (product, amount, _) => Analytics.TicketBought(product, amount);
        if (ModeIntroTutorial.Of(explained) is not { } intro) return;
        intro.m_highlight = static () => Find.First<DailyRunHud>()?.Headline.Object;
        _launch.Starting += intro.OnRunStarting;
        _launch.Failed += intro.Hide;
    }

    protected abstract void ShowWindow();

    protected abstract TRun CreateRun(bool isCharged);

    /// <summary>Records a run during which the game was closed. Its attempt was already counted and its keys already paid.</summary>
    protected abstract void RecoverInterruptedRun();

    private protected override void OnLoaded()
    {
        base.OnLoaded();
        RecoverInterruptedRun();
    }

    DailyLaunch.Launch Prepare(bool isCharged)
    {
        RefreshPeriod();
        IsPreparingRun = true;
        try
        {
            CurrentRun = CreateRun(isCharged);
        }
        finally
        {
            IsPreparingRun = false;
        }
        CurrentRun.OnFinished += _ =>
        {
            RequestReturnToWindow();
            Leaderboards.OnRunRecorded();
        };
        return new(CurrentRun, Config.Tail.InitialRings);
    }

    void DropFailedLaunch()
    {
        if (CurrentRun is { IsStarted: false }) CurrentRun = null;
        _launchFailed.IsSet = true;
    }
}
