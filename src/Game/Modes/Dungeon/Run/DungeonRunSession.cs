using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>
/// One run of the staged dungeon. All its stages are built in one scene, each when its route has been chosen. Once it has finished it
/// hears nothing more.
/// </summary>
public sealed class DungeonRunSession(
    DungeonRunPlan plan, DungeonGenerationParams parameters, int difficulty, LevelGenerationBalanceConfig balance) : IDungeonStageSession
{
    /// <summary>Seconds of the game in which the last ring is seen to break.</summary>
    public const float StageClearedDelay = 1;

    readonly List<DungeonStageSpec> _played = [plan.GetStage(0, dangerous: false)];
    readonly List<float> _stageSeconds = [];
    bool _awaitingRoute;

    /// <summary>Once each, and in this order even for a run that fails before its first stage.</summary>
    public event Action<DungeonRunSession>? OnStarted, OnFinished;

    /// <summary>It waits for <see cref="ContinueWithRoute"/>. When nobody listens it takes the standard route.</summary>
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

    /// <summary>Of the stages that have ended, like <see cref="Revives"/>.</summary>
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

    /// <summary>Builds the next stage in the level that is shown; once for each stage that was cleared.</summary>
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
