using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>The staged dungeon, for players who have no dungeon map: begins its runs, and pays them.</summary>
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

    /// <summary>Its level is about to be entered.</summary>
    public event Action<DungeonRunSession>? OnRunCreated;

    /// <summary>It has been paid by then.</summary>
    public event Action<DungeonRunSession>? OnRunFinished;

    public DungeonConfig Config { get; private set; } = null!;

    public DungeonProgress Progress { get; private set; } = null!;

    public DungeonEntries Entries { get; }

    public DungeonRewards Rewards { get; }

    /// <summary>It stays when it has finished.</summary>
    public DungeonRunSession? CurrentRun { get; private set; }

    public DungeonRewardGrant? LastGrant { get; private set; }

    public override bool IsUnlocked =>
        IsEnabled && ModeUnlock.IsReached(DungeonConfig.BlockKey, _levels, Config.UnlockRuns, Config.UnlockLevel);

    public bool IsAvailable => IsUnlocked;

    public bool IsRunInProgress => CurrentRun is { IsFinished: false };

    /// <summary>Whatever depends on the day or the week begins with this.</summary>
    public void RefreshPeriod()
    {
        if (IsLoaded) Progress.CheckPeriodReset(InfiniteClock.UtcNow);
    }

    /// <summary>Whether the level is being entered. The entry is used only when play begins.</summary>
    public bool StartRun(int difficulty, bool ignoreEntryCost)
    {
        if (!IsLoaded || IsRunInProgress) return false;
        if (!ignoreEntryCost && Entries.State is not (DungeonEntryState.Free or DungeonEntryState.Paid)) return false;
        var run = CreateRun(difficulty, ignoreEntryCost);
        return Enter(run, run.BuildFirstStage());
    }

    /// <summary>For the gallery: the scene of the levels that is built next plays a run, whether the mode is open or not.</summary>
    internal DungeonRunSession Stage(int difficulty)
    {
        var run = CreateRun(difficulty, ignoreEntryCost: true);
        Await(run, run.BuildFirstStage());
        return run;
    }

    /// <summary>A run whose level has gone between two stages hears nothing more of it, and would bar all others.</summary>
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
