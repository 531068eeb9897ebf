namespace Spindrift.Dormant;

public interface ILevelCompleteObserver
{
    event Action? OnLevelComplete;

    int CurrentLevel { get; }
}

/// <summary>Takes every word of a level manager that the player's level may have changed for a completed level.</summary>
public sealed class LevelManagerCompleteLevelObserver : ILevelCompleteObserver
{
    readonly ILevelManager _levels;

    public LevelManagerCompleteLevelObserver(ILevelManager levelManager) =>
        (_levels = levelManager).LevelChangedEvent += () => Events.Tell(OnLevelComplete);

    public event Action? OnLevelComplete;

    public int CurrentLevel => _levels.GetUserLevel();
}
