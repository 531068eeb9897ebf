namespace Spindrift.Gameplay;

/// <summary>Parameters for the stages of a dungeon run, in addition to the tuning.</summary>
public record struct DungeonGenerationParams()
{
    /// <summary>The player's damage per second; 0 or less stands for that of a beginner.</summary>
    public float baseDps;

    public int ringsPerStage = 12;

    /// <summary>The number of rings before the guardian in the boss stage.</summary>
    public int bossPreludeRings = 3;

    /// <summary>The first stage's place on the generation scale, from 0 to 1.</summary>
    public float progress = 0.3f;

    public float progressPerStage = 0.05f;

    /// <summary>Multiplies the shrinking of all rings; 0 or less counts as 1.</summary>
    public float shrinkMultiplier = 0.75f;

    /// <summary>Seconds that the player needs for a ring.</summary>
    public float secondsPerRing = 3;

    /// <summary>Factors for hit points by stage. The last one applies to all later stages.</summary>
    public float[] stageHpMultipliers = [1, 4, 60, 150, 250];

    /// <summary>Growth of hit points from ring to ring; values below 1 count as 1.</summary>
    public float ringHpGrowth = 1.12f;

    /// <summary>Multiplies all hit points; 0 or less counts as 1.</summary>
    public float hpMultiplier = 1;

    public float dangerousHpMultiplier = 1.3f;
    public float guardianHpMultiplier = 10;
    public float guardianDecreaseSpeed = 0.03f;

    /// <summary>The countdown of a guardian with <see cref="DungeonGuardianFeature.Rage"/>.</summary>
    public float guardianRageSeconds = 30;

    public int shieldRings = 2;
    public float shieldHpMultiplier = 2;

    public static DungeonGenerationParams Default => new();
}
