namespace Spindrift.Dormant;

public interface ILevelCompleteObserver
{
    event Action? OnLevelComplete;

    int CurrentLevel { get; }
}

/// <summary>Treats every change of the player's level that a level manager reports as a completed level.</summary>
public sealed class LevelManagerCompleteLevelObserver : ILevelCompleteObserver
{
    readonly ILevelManager _levels;

    public LevelManagerCompleteLevelObserver(ILevelManager levelManager) =>
        (_levels = levelManager).LevelChangedEvent += () => Events.Tell(OnLevelComplete);

    public event Action? OnLevelComplete;

    public int CurrentLevel => _levels.GetUserLevel();
}
