namespace Spindrift.Gameplay;

/// <summary>A special feature of the guardian, the last ring of a dungeon.</summary>
public enum DungeonGuardianFeature
{
    /// <summary>The guardian explodes after a while.</summary>
    Rage = 0,
    Spikes = 1,

    /// <summary>More closed rings stand before the guardian.</summary>
    Shield = 2,
}
