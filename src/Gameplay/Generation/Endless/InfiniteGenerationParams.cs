namespace Spindrift.Gameplay;

/// <summary>Parameters for an endless sequence of rings, in addition to the tuning.</summary>
public record struct InfiniteGenerationParams()
{
    /// <summary>The seed of the layout and of the colours.</summary>
    public int seed;

    /// <summary>Seconds that the player needs for the first ring, with the damage at the start of the run.</summary>
    public float secondsPerRing = 3.3f;

    /// <summary>Growth of hit points from ring to ring; values below 1 count as 1.</summary>
    public float hpGrowthPerRing = 1.25f;

    /// <summary>Multiplies the hit points of all rings.</summary>
    public float firstRingHpMultiplier = 1;

    /// <summary>The number of rings from one gate to the next, at least 2.</summary>
    public int gatePeriod = 10;

    public float gateHpMultiplier = 2;
    public float solidChance = 0.08f;

    /// <summary>Multiplies the hit points of solid rings; 0 or less takes the tuning's value.</summary>
    public float solidHpMultiplier;

    /// <summary>Whether gates have an opening. Otherwise they are solid.</summary>
    public bool gateHasGap;

    /// <summary>The ring from which on the difficulty settings no longer change.</summary>
    public int depthHorizon = 100;

    /// <summary>The number of rings that share a colour style.</summary>
    public int paletteBandLength = 10;

    /// <summary>The upper limit for hit points; 0 or less for none.</summary>
    public double maxHp = 1e300;

    public static InfiniteGenerationParams Default => new();
}
