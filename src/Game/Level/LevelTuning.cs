namespace Spindrift.Level;

/// <summary>The numbers of a level; they are edited in content/tuning/level.json.</summary>
public sealed class LevelTuning
{
    /// <summary>Experience for the first run levels: the first counts once, the others three times.</summary>
    [AtLeast(1)] public int[] experience = [8, 6, 8, 10, 12, 14, 16, 18, 20, 22, 25, 28, 31, 34, 37, 40, 43];

    public BallTuning ball = new();

    /// <summary>How campaign levels are generated, where it differs from the generator's own tuning.</summary>
    [Overrides] public LevelGenerationBalanceConfig generation = new()
    {
        damageUpgradeCurve = RunUpgrades.Damage with { }, incomeUpgradeCurve = RunUpgrades.Income with { },
    };

    public static LevelTuning Current => Tuning.Of<LevelTuning>("level");
}
