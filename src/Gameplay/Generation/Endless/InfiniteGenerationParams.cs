namespace Spindrift.Gameplay;

/// <summary>What shapes an endless stream of rings, beside the tuning.</summary>
public record struct InfiniteGenerationParams()
{
    /// <summary>Of the layout and of the colours.</summary>
    public int seed;

    /// <summary>What the first ring takes at the player's first damage per second.</summary>
    public float secondsPerRing = 3.3f;

    /// <summary>Values below 1 count as 1.</summary>
    public float hpGrowthPerRing = 1.25f;

    /// <summary>Multiplies the whole stream.</summary>
    public float firstRingHpMultiplier = 1;

    /// <summary>Every so many rings stands a gate; at least 2.</summary>
    public int gatePeriod = 10;

    public float gateHpMultiplier = 2;
    public float solidChance = 0.08f;

    /// <summary>0 or less takes the tuning's.</summary>
    public float solidHpMultiplier;

    /// <summary>Gates have an opening; otherwise they are solid.</summary>
    public bool gateHasGap;

    /// <summary>The ring at which everything that grows with depth has reached its end.</summary>
    public int depthHorizon = 100;

    /// <summary>Rings that share a colour style.</summary>
    public int paletteBandLength = 10;

    /// <summary>0 or less sets no limit.</summary>
    public double maxHp = 1e300;

    public static InfiniteGenerationParams Default => new();
}
