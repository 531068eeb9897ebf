namespace Spindrift.Gameplay;

/// <summary>One stage of a dungeon map, which sets its own numbers.</summary>
public record struct DungeonMapStageSpec
{
    public int ringCount;

    /// <summary>The player's damage per second; 0 or less takes a beginner's.</summary>
    public float baseDps;

    public float secondsPerFirstRing;
    public float firstRingMultiplier;

    /// <summary>Of hit points from ring to ring; values below 1 count as 1.</summary>
    public float growth;

    /// <summary>Flattens the first rings' hit points, 0 to 0.95.</summary>
    public float hpCurveOffset;

    /// <summary>Scale that the first ring loses per second.</summary>
    public float shrinkBase;

    /// <summary>What the shrinking has gained after the ramp.</summary>
    public float shrinkStep;

    /// <summary>Length of that ramp; 0 or less has none.</summary>
    public float shrinkRampRings;

    /// <summary>Multiplies all shrinking; 0 or less is 1.</summary>
    public float shrinkScale;

    /// <summary>Place on the generation scale, 0 to 1.</summary>
    public float hazardProgress;

    public int seed;
}
