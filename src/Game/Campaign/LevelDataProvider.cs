namespace Spindrift.Campaign;

/// <summary>The campaign as a run counts it.</summary>
sealed class LevelDataProvider(SimpleLevelManager levels) : ILevelDataProvider
{
    public int TotalLevels => levels.Levels.Count;

    /// <summary>Index from 0 of the player's own level; the number of levels once all are completed.</summary>
    public int CurrentLevelNumber => levels.GetUserLevel() - 1;
}
