namespace Spindrift.Gameplay;

/// <summary>The main difficulty of a dungeon stage.</summary>
public enum DungeonLevelType
{
    Spinners = 0,
    Crusher = 1,
    Fortress = 2,
    Minefield = 3,
    Spikes = 4,
    NarrowGaps = 5,
}
