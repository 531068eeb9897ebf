namespace Spindrift.Core;

public delegate void LevelChangedEventDelegate();

/// <summary>The player's progress through the levels.</summary>
public interface ILevelManager
{
    event LevelChangedEventDelegate? LevelChangedEvent;

    bool IsLoaded { get; }

    int GetUserLevel();

    void RegisterAdditionalLevelsProvider(IAdditionalLevelsProvider provider);

    int GetAmountAvailableLevels();
}

/// <summary>Adds levels to those of the game.</summary>
public interface IAdditionalLevelsProvider
{
    int GetTotalAmountLevels();
}
