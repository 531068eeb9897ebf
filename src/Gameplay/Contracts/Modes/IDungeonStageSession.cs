namespace Spindrift.Gameplay;

/// <summary>
/// One stage of a dungeon: <see cref="OnStageStarted"/> once it can be played, then either <see cref="OnStageCleared"/>
/// or <see cref="OnRunFailed"/>, once.
/// </summary>
public interface IDungeonStageSession
{
    /// <summary>The stage's number, from 1.</summary>
    int StageNumber { get; }

    int StageCount { get; }

    /// <summary>
    /// Whether this is a stage after the first. The number of keys, the ball's abilities and, outside of dungeon maps, the run cash carry
    /// over to it.
    /// </summary>
    bool IsContinuation { get; }

    /// <summary>The title above the stage's percentage.</summary>
    string HudTitle { get; }

    void OnStageStarted();

    void OnStageCleared(DungeonStageStats stats);

    void OnRunFailed(DungeonStageStats stats);

    string GetReviveDescription();

    InfiniteExitTexts GetExitTexts();
}
