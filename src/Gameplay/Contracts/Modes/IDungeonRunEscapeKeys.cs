namespace Spindrift.Gameplay;

public interface IDungeonRunEscapeKeys
{
    /// <summary>The number of keys collected by escapes over all stages of a run on the dungeon map.</summary>
    int EscapeKeysCollected { get; set; }
}
