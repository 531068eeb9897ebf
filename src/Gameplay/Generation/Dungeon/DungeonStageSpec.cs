namespace Spindrift.Gameplay;

/// <summary>One stage of a planned run.</summary>
public record struct DungeonStageSpec
{
    /// <summary>From 0.</summary>
    public int stageIndex;

    public DungeonLevelType type;

    /// <summary>The harder of the two routes.</summary>
    public bool dangerous;

    public bool isBoss;

    /// <summary>Counts on the boss stage only.</summary>
    public DungeonGuardianFeature guardian;

    public int seed;
}
