namespace Spindrift.Gameplay;

public interface IInGameEntry
{
    /// <summary>No scene is being loaded.</summary>
    bool CanEnterInGame { get; }

    /// <summary>Whether the level is being entered now.</summary>
    bool EnterInGame(string levelKey);

    /// <summary>Number from 1 of the level that is being entered or played.</summary>
    int CurrentLevelNumber { get; }
}
