namespace Spindrift.Campaign;

/// <summary>Numbers of the campaign's levels, as needed in a run.</summary>
sealed class LevelDataProvider(SimpleLevelManager levels) : ILevelDataProvider
{
    public int TotalLevels => levels.Levels.Count;

    /// <summary>Index of the player's next level, from 0; the number of levels if all are completed.</summary>
    public int CurrentLevelNumber => levels.GetUserLevel() - 1;
}
