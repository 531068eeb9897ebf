/*
 * Gives read access to the number of levels and to the current level's number.
 */
namespace Spindrift.Gameplay;

public interface ILevelDataProvider
{
    int TotalLevels { get; }

    int CurrentLevelNumber { get; }
}
