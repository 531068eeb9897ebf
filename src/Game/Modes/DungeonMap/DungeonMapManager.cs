using System.Globalization;
using Spindrift.Level;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>
/// Manages the runs of the dungeon map, from stage to stage, and pays their rewards. Commands that are not possible at the moment return
/// false or do nothing. Related changes, such as a ticket and its run, happen within one frame, so they are saved together.
/// </summary>
public sealed partial class DungeonMapManager : ModeManager
{
    readonly ILevelManager? _levels;
    readonly PersistentPrefsManager? _prefs;
    readonly IDungeonPerkCatalog _catalog;
    readonly PendingFlag _unseenVictory = new();
    DateTime _checkedDay;

    public DungeonMapManager(
        ServerJsonParametersManager parameters, ILevelManager? levels, PersistentPrefsManager? prefs, IDungeonPerkCatalog catalog)
        : base(parameters)
    {
        (_levels, _prefs, _catalog) = (levels, prefs, catalog);
        (Tickets, Rewards) = (new DungeonMapTickets(this), new DungeonMapRewards(this));
        _manaAd.Changed = Changed;
        OnConfigChanged += Changed;
        DungeonManager.OnLaunchFailed += DropFailedLaunch;
    }

    /// <summary>Raised when anything shown by a screen has changed.</summary>
    public event Action? OnStateChanged;

    public event Action<DungeonMapRun>? OnRunCreated, OnRunFinished;

    /// <summary>Raised when another device has continued or ended the run.</summary>
    public event Action? OnRunReplaced;

    public DungeonMapConfig Config { get; private set; } = null!;

    public DungeonMapProgress Progress { get; private set; } = null!;

    public DungeonMapTickets Tickets { get; }

    public DungeonMapRewards Rewards { get; }

    public DungeonMapRun? CurrentRun { get; private set; }

    /// <summary>The run that ended last since the launch.</summary>
    public DungeonMapRun? LastRun { get; private set; }

    public DungeonMapRewardGrant? LastGrant { get; private set; }

    public bool HasRun => CurrentRun is { IsFinished: false };

    public override bool IsUnlocked =>
        IsEnabled && ModeUnlock.IsReached(DungeonMapConfig.BlockKey, _levels, Config.UnlockRuns, Config.UnlockLevel);

    public bool NeedsTutorial => IsLoaded && Config.Tutorial.Enabled && !Progress.Data.tutorialDone;

    public static LevelGenerationBalanceConfig Balance => LevelTuning.Current.generation;

    /// <summary>The stored record, with its counters updated to the current day.</summary>
    internal DungeonMapSave Today
    {
        get
        {
            RefreshDay();
            return Progress.Data;
        }
    }

    /// <summary>Resets the counters on a new day. Cheap while the day stays the same.</summary>
    public void RefreshDay()
    {
        var now = TimeAttackClock.UtcNow;
        if (!IsLoaded || TimeAttackClock.LocalDate(now) == _checkedDay) return;
        _checkedDay = TimeAttackClock.LocalDate(now);
        Progress.CheckDayReset(TimeAttackClock.LocalDayKey(now));
    }

    public int WeaponSlots(int workshopSlots) => Math.Clamp(workshopSlots, Config.Shop.MinWeaponSlots, Config.Shop.MaxWeaponSlots);

    /// <summary>Pays for a run and creates it. The run then waits on the map.</summary>
    public bool StartAttempt()
    {
        if (!IsUnlocked || HasRun) return false;
        var (data, isGuided) = (Today, NeedsTutorial);
        if ((isGuided ? "tutorial" : Tickets.Consume()) is not { } entry) return false;
        if (!isGuided)
        {
            data.attemptsToday++;
            data.runs++;
        }
        var offers = UpgradeOfferManager.Instance;
        data.run = new DungeonMapRunState
        {
            active = true, runId = Guid.NewGuid().ToString("N"), tutorial = isGuided, seed = Dice.Range(int.MinValue, int.MaxValue),
            baseDps = Resolver.Find<AdaptiveLevelGenerator>()?.ResolvePlayerBaselineDps(Balance) ?? 0,
            ballSlots = WeaponSlots(offers?.BallSlot ?? 0), trailSlots = WeaponSlots(offers?.TrailSlot ?? 0),
            boostSlots = Config.Shop.BoostSlots, cardLevels = CardsPerkCatalog.SnapshotLevels(), selected = DungeonMapGraph.StartId,
            rewardChest = isGuided ? Config.Tutorial.Chest : Rewards.NextChest, ticketType = entry, attemptOfDay = data.attemptsToday,
            startDayKey = data.dayKey, startedUtc = TimeAttackClock.UtcNow.ToString("o", CultureInfo.InvariantCulture),
        };
        Progress.Save();
        DungeonMapAnalytics.RunStart(CreateRun(data.run));
        Changed();
        return true;
    }

    public bool Select(string nodeId)
    {
        if (!HasRun || !CurrentRun!.Select(nodeId)) return false;
        Changed();
        return true;
    }

    /// <summary>Enters the selected stage from the lobby.</summary>
    public bool LaunchSelected()
    {
        if (!HasRun || CurrentRun!.PrepareLaunch() is not { } stage || !DungeonManager.Enter(CurrentRun, stage)) return false;
        DungeonMapAnalytics.StageChoice(CurrentRun, seconds: 0);
        return true;
    }

    /// <summary>Builds the selected stage in the current level.</summary>
    /// <param name="choiceSeconds">How long the player has looked at the map.</param>
    public bool ContinueInPlace(float choiceSeconds)
    {
        if (CurrentRun is not { IsFinished: false, Selected: not null } run) return false;
        DungeonMapAnalytics.StageChoice(run, choiceSeconds);
        return run.ContinueInPlace();
    }

    public void MarkRulesShown()
    {
        Progress.Data.rulesShown = true;
        Progress.Save();
    }

    public void MarkNewModeSeen()
    {
        if (Progress.Data.newModeSeen) return;
        Progress.Data.newModeSeen = true;
        Progress.Save();
    }

    /// <summary>Returns true once if a run was lost by closing the game.</summary>
    public bool ConsumeInterrupted()
    {
        if (Progress.Data.interruptedRunId == "") return false;
        Progress.Data.interruptedRunId = "";
        Progress.Save();
        return true;
    }

    /// <summary>Returns true once if a restored run turned out to be won.</summary>
    public bool ConsumeUnseenVictory() => _unseenVictory.Consume();

    private protected override bool Configure(GameParametersCollection parameters)
    {
        (Config, _shop) = (DungeonMapConfig.FromParameters(parameters), null);
        return Config.Enabled;
    }

    private protected override void LoadState() => Progress = new DungeonMapProgress(_prefs);

    private protected override void OnLoaded()
    {
        Progress.Replaced += TakeOverRecord;
        RestoreRun(isLaunch: true);
    }

    DungeonMapRun CreateRun(DungeonMapRunState state)
    {
        var run = CurrentRun = new DungeonMapRun(state, Config, Balance, Progress.Save);
        run.OnFinished += HandleRunFinished;
        Events.Tell(OnRunCreated, run);
        return run;
    }

    void RestoreRun(bool isLaunch)
    {
        if (!Progress.HasRun) return;
        var (state, run) = (Progress.Run, CreateRun(Progress.Run));
        if (state.IsCompleted(DungeonMapGraph.BossId))
        {
            // The boss is beaten, so no path leads on. An unfinished run would block all others for good.
            run.Finish(won: true, "");
            _unseenVictory.IsSet = true;
            RequestReturnToWindow();
        }
        else if (state is { IsInBattle: true, tutorial: true })
        {
            state.battleNode = "";
            Progress.Save();
        }
        else if (isLaunch && run.WasPlayedHere)
        {
            Progress.Data.interruptedRunId = state.runId;
            run.FailInterrupted();
        }
        else
        {
            // The stage may be under way on another device. Here the run is before it, which is stored only if it continues here.
            state.battleNode = "";
        }
    }

    /// <summary>Applies the record of another device. Only a run whose level is loaded here continues unchanged.</summary>
    void TakeOverRecord()
    {
        var run = CurrentRun;
        Progress.Load();
        _checkedDay = default;
        if (run is { IsFinished: false } && (run.BattleNode != null || LevelManager.Instance?.DungeonSession == run)
            && Progress.HasRun && Progress.Run.runId == run.State.runId)
        {
            Progress.Data.run = run.State;
        }
        else
        {
            CurrentRun = null;
            RestoreRun(isLaunch: false);
            Events.Tell(OnRunReplaced);
        }
        Changed();
    }

    void HandleRunFinished(DungeonMapRun run)
    {
        if (run != CurrentRun)
        {
            // Another device has ended the run and received its reward.
            (LastRun, LastGrant) = (run, null);
            Events.Tell(OnRunFinished, run);
            return;
        }
        var (data, state) = (Today, run.State);
        LastGrant = Rewards.Grant(run);
        if (run.IsWon && state.tutorial) data.tutorialDone = true;
        else if (run.IsWon)
        {
            // A win in a run started before midnight does not use up the new day's first chest.
            if (state.startDayKey == "" || state.startDayKey == data.dayKey) data.winsToday++;
            data.wins++;
        }
        (state.active, data.run) = (false, new DungeonMapRunState { runId = state.runId });
        Progress.Save();
        (LastRun, CurrentRun) = (run, null);
        DungeonMapAnalytics.RunEnd(run);
        if (LastGrant != null) DungeonMapAnalytics.Reward(run, LastGrant);
        Events.Tell(OnRunFinished, run);
        Changed();
    }

    /// <summary>Returns to the map's window after a failed launch. The run keeps its entry and selected stage.</summary>
    void DropFailedLaunch()
    {
        if (HasRun) RequestReturnToWindow();
    }

    void Changed() => Events.Tell(OnStateChanged);
}
