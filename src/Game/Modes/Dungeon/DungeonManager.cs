using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Starts the runs of the staged dungeon and pays their rewards. It is used by players without the dungeon map.</summary>
public sealed partial class DungeonManager : ModeManager, IDungeonLauncher
{
    readonly ILevelManager? _levels;
    readonly PersistentPrefsManager? _prefs;

    public DungeonManager(ServerJsonParametersManager parameters, ILevelManager? levels, PersistentPrefsManager? prefs) : base(parameters)
    {
        (_levels, _prefs) = (levels, prefs);
        (Entries, Rewards) = (new DungeonEntries(this), new DungeonRewards(this));
        OnLaunchFailed += DropFailedLaunch;
    }

    /// <summary>Raised before the run's level is entered.</summary>
    public event Action<DungeonRunSession>? OnRunCreated;

    /// <summary>Raised after the run's reward was paid.</summary>
    public event Action<DungeonRunSession>? OnRunFinished;

    public DungeonConfig Config { get; private set; } = null!;

    public DungeonProgress Progress { get; private set; } = null!;

    public DungeonEntries Entries { get; }

    public DungeonRewards Rewards { get; }

    /// <summary>The current run. It remains after its end.</summary>
    public DungeonRunSession? CurrentRun { get; private set; }

    public DungeonRewardGrant? LastGrant { get; private set; }

    public override bool IsUnlocked =>
        IsEnabled && ModeUnlock.IsReached(DungeonConfig.BlockKey, _levels, Config.UnlockRuns, Config.UnlockLevel);

    public bool IsAvailable => IsUnlocked;

    public bool IsRunInProgress => CurrentRun is { IsFinished: false };

    /// <summary>Updates the day and week. Call before using anything that depends on them.</summary>
    public void RefreshPeriod()
    {
        if (IsLoaded) Progress.CheckPeriodReset(InfiniteClock.UtcNow);
    }

    /// <summary>Starts a run; returns whether its level is being entered. The entry is used only when play begins.</summary>
    public bool StartRun(int difficulty, bool ignoreEntryCost)
    {
        if (!IsLoaded || IsRunInProgress) return false;
        if (!ignoreEntryCost && Entries.State is not (DungeonEntryState.Free or DungeonEntryState.Paid)) return false;
        var run = CreateRun(difficulty, ignoreEntryCost);
        return Enter(run, run.BuildFirstStage());
    }

    /// <summary>Prepares a run for the gallery, which builds its level next, even if the mode is locked.</summary>
    internal DungeonRunSession Stage(int difficulty)
    {
        var run = CreateRun(difficulty, ignoreEntryCost: true);
        Await(run, run.BuildFirstStage());
        return run;
    }

    /// <summary>Ends a run whose level was closed between two stages. It receives no events any more, and would block all others.</summary>
    internal void EndAbandonedRun()
    {
        if (CurrentRun is { IsStarted: true } run) run.Finish(won: false, exitedFromMenu: true);
    }

    private protected override bool Configure(GameParametersCollection parameters) =>
        (Config = DungeonConfig.FromParameters(parameters)).Enabled;

    private protected override void LoadState() => Progress = new DungeonProgress(_prefs);

    DungeonRunSession CreateRun(int difficulty, bool ignoreEntryCost)
    {
        var balance = LevelTuning.Current.generation;
        var baseDps = Resolver.Find<AdaptiveLevelGenerator>()?.ResolvePlayerBaselineDps(balance) ?? 0;
        var plan = DungeonRunPlan.Create(Dice.Range(int.MinValue, int.MaxValue), Config.StageCount);
        var run = new DungeonRunSession(plan, Config.BuildGenerationParams(difficulty, baseDps), difficulty, balance);
        run.OnStarted += _ =>
            DungeonAnalytics.RunStarted(run, ignoreEntryCost ? DungeonEntryMethod.Debug : Entries.ConsumeForRun(difficulty));
        run.OnFinished += HandleRunFinished;
        (CurrentRun, LastGrant) = (run, null);
        Events.Tell(OnRunCreated, run);
        return run;
    }

    void HandleRunFinished(DungeonRunSession run)
    {
        PauseExperience(false);
        LastGrant = Rewards.Grant(run);
        DungeonAnalytics.RunEnd(run);
        Events.Tell(OnRunFinished, run);
    }

    void DropFailedLaunch()
    {
        if (CurrentRun is { IsStarted: false }) CurrentRun = null;
        PauseExperience(false);
        RequestReturnToWindow();
    }
}
