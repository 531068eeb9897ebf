namespace Spindrift.Gameplay;

/// <summary>What the last ring of a dungeon can do.</summary>
public enum DungeonGuardianFeature
{
    /// <summary>It explodes after a while.</summary>
    Rage = 0,
    Spikes = 1,

    /// <summary>More closed rings stand before it.</summary>
    Shield = 2,
}
