namespace Spindrift.Gameplay;

public interface IInGameEntry
{
    /// <summary>Whether a level can be entered: no scene is being loaded.</summary>
    bool CanEnterInGame { get; }

    /// <summary>Enters the level. Returns false when it cannot be entered now.</summary>
    bool EnterInGame(string levelKey);

    /// <summary>The number, from 1, of the level that is being entered or played.</summary>
    int CurrentLevelNumber { get; }
}
