namespace Spindrift.Gameplay;

public interface IDungeonRunEscapeKeys
{
    /// <summary>Keys collected by escapes over all stages of a dungeon-map run.</summary>
    int EscapeKeysCollected { get; set; }
}
