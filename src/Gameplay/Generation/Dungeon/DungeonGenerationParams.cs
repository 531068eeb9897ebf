namespace Spindrift.Gameplay;

/// <summary>What shapes the stages of a dungeon run, beside the tuning.</summary>
public record struct DungeonGenerationParams()
{
    /// <summary>The player's damage per second; 0 or less takes a beginner's.</summary>
    public float baseDps;

    public int ringsPerStage = 12;

    /// <summary>Rings of the boss stage before its guardian.</summary>
    public int bossPreludeRings = 3;

    /// <summary>Place of the first stage on the generation scale, 0 to 1.</summary>
    public float progress = 0.3f;

    public float progressPerStage = 0.05f;

    /// <summary>Of all rings; 0 or less is 1.</summary>
    public float shrinkMultiplier = 0.75f;

    /// <summary>What a ring takes at the player's damage.</summary>
    public float secondsPerRing = 3;

    /// <summary>Hit points by stage; the last one holds for all later stages.</summary>
    public float[] stageHpMultipliers = [1, 4, 60, 150, 250];

    /// <summary>From ring to ring; values below 1 count as 1.</summary>
    public float ringHpGrowth = 1.12f;

    /// <summary>0 or less is 1.</summary>
    public float hpMultiplier = 1;

    public float dangerousHpMultiplier = 1.3f;
    public float guardianHpMultiplier = 10;
    public float guardianDecreaseSpeed = 0.03f;

    /// <summary>Countdown of a raging guardian.</summary>
    public float guardianRageSeconds = 30;

    public int shieldRings = 2;
    public float shieldHpMultiplier = 2;

    public static DungeonGenerationParams Default => new();
}
