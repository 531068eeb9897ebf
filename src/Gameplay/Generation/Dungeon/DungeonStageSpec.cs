namespace Spindrift.Gameplay;

/// <summary>One stage of a planned dungeon run.</summary>
public record struct DungeonStageSpec
{
    /// <summary>The stage's index, from 0.</summary>
    public int stageIndex;

    public DungeonLevelType type;

    /// <summary>Whether this is the harder of the two routes.</summary>
    public bool dangerous;

    public bool isBoss;

    /// <summary>The guardian's feature. Used only in the boss stage.</summary>
    public DungeonGuardianFeature guardian;

    public int seed;
}
