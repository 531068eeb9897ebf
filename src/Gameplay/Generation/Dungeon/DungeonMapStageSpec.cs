namespace Spindrift.Gameplay;

/// <summary>The numbers of one stage on the dungeon map.</summary>
public record struct DungeonMapStageSpec
{
    public int ringCount;

    /// <summary>The player's damage per second; 0 or less stands for that of a beginner.</summary>
    public float baseDps;

    public float secondsPerFirstRing;
    public float firstRingMultiplier;

    /// <summary>Growth of hit points from ring to ring; values below 1 count as 1.</summary>
    public float growth;

    /// <summary>Flattens the growth of hit points over the first rings, from 0 to 0.95.</summary>
    public float hpCurveOffset;

    /// <summary>Scale that the first ring loses per second.</summary>
    public float shrinkBase;

    /// <summary>Scale per second that the shrinking has gained at the end of the ramp.</summary>
    public float shrinkStep;

    /// <summary>The number of rings over which the shrinking grows; 0 or less for no growth.</summary>
    public float shrinkRampRings;

    /// <summary>Multiplies all shrinking; 0 or less counts as 1.</summary>
    public float shrinkScale;

    /// <summary>The stage's place on the generation scale, from 0 to 1.</summary>
    public float hazardProgress;

    public int seed;
}
