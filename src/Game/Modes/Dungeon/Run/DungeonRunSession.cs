using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>
/// One run of the staged dungeon. All stages are built in one scene, each when its route was chosen. A finished run receives no more
/// events.
/// </summary>
public sealed class DungeonRunSession(
    DungeonRunPlan plan, DungeonGenerationParams parameters, int difficulty, LevelGenerationBalanceConfig balance) : IDungeonStageSession
{
    /// <summary>Game seconds for which the last ring is seen to break.</summary>
    public const float StageClearedDelay = 1;

    readonly List<DungeonStageSpec> _played = [plan.GetStage(0, dangerous: false)];
    readonly List<float> _stageSeconds = [];
    bool _awaitingRoute;

    /// <summary>Raised once each, always in this order, even if the run fails before its first stage.</summary>
    public event Action<DungeonRunSession>? OnStarted, OnFinished;

    /// <summary>
    /// Raised when a stage was cleared. The run then waits for <see cref="ContinueWithRoute"/>; without listeners it takes the standard
    /// route.
    /// </summary>
    public event Action<DungeonRunSession>? OnStageCleared;

    public DungeonRunPlan Plan => plan;

    public DungeonGenerationParams Params => parameters;

    public int Difficulty => difficulty;

    public int StageIndex => _played.Count - 1;

    /// <summary>How many dangerous routes were taken.</summary>
    public int RiskPoints { get; private set; }

    public bool IsStarted { get; private set; }

    public bool IsFinished { get; private set; }

    public bool IsWon { get; private set; }

    public bool ExitedFromMenu { get; private set; }

    /// <summary>Seconds played in finished stages. Like <see cref="Revives"/>, this excludes the current one.</summary>
    public float ActiveSeconds => _stageSeconds.Sum();

    public int Revives { get; private set; }

    public IReadOnlyList<DungeonStageSpec> PlayedStages => _played;

    public IReadOnlyList<float> StageSeconds => _stageSeconds;

    public DungeonStageSpec CurrentStage => _played[^1];

    public int StageNumber => StageIndex + 1;

    public int StageCount => plan.StageCount;

    public bool NextIsBoss => StageNumber + 1 == StageCount;

    public bool IsLastStage => StageNumber >= StageCount;

    public bool IsContinuation => StageIndex > 0;

    public string HudTitle => DungeonText.Get("dng_hud", StageNumber, StageCount)
        + (RiskPoints > 0 ? " · " + DungeonText.Get("dng_hud_risk", RiskPoints) : "");

    public DungeonStageSpec PeekNext(bool dangerous) => plan.GetStage(StageIndex + 1, dangerous);

    public LevelRingsModel BuildFirstStage() => Generate(_played[0]);

    public LevelRingsModel Generate(DungeonStageSpec spec) => DungeonStageGenerator.GenerateModel(balance, parameters, spec);

    /// <summary>Builds the next stage in the current level. Works once for each cleared stage.</summary>
    public void ContinueWithRoute(bool dangerous)
    {
        if (!_awaitingRoute) return;
        _awaitingRoute = false;
        var next = PeekNext(dangerous);
        if (next.dangerous) RiskPoints++;
        _played.Add(next);
        if (S.DI<LevelLoader>() is { } loader) loader.Run(loader.LoadDungeonStageAsync(this, Generate(next)));
    }

    public void OnStageStarted()
    {
        if (IsStarted) return;
        IsStarted = true;
        Events.Tell(OnStarted, this);
    }

    void IDungeonStageSession.OnStageCleared(DungeonStageStats stats)
    {
        if (IsFinished) return;
        EndStage(stats, cleared: true);
        if (IsLastStage)
        {
            Finish(won: true, exitedFromMenu: false);
            return;
        }
        _awaitingRoute = true;
        CoroutineRunner.Instance?.DelayedCall(AskForRoute, StageClearedDelay, ignoreTimeScale: false);
    }

    public void OnRunFailed(DungeonStageStats stats)
    {
        if (IsFinished) return;
        EndStage(stats, cleared: false);
        Finish(won: false, stats.exitedFromMenu);
    }

    public string GetReviveDescription() => DungeonText.Get("dng_revive", StageNumber, StageCount);

    public InfiniteExitTexts GetExitTexts() => new(DungeonText.Get("dng_exit_title"), DungeonText.Get("dng_exit_question"),
        DungeonText.Get("dng_exit_confirm"), DungeonText.Get("dng_exit_cancel"));

    internal void Finish(bool won, bool exitedFromMenu)
    {
        if (IsFinished) return;
        OnStageStarted();
        (IsFinished, IsWon, ExitedFromMenu, _awaitingRoute) = (true, won, exitedFromMenu, false);
        Events.Tell(OnFinished, this);
    }

    void EndStage(DungeonStageStats stats, bool cleared)
    {
        Revives += stats.revives;
        _stageSeconds.Add(stats.seconds);
        DungeonAnalytics.StageEnd(this, stats, cleared);
    }

    void AskForRoute()
    {
        if (!_awaitingRoute) return;
        if (OnStageCleared is null) ContinueWithRoute(dangerous: false);
        else Events.Tell(OnStageCleared, this);
    }
}
