namespace Spindrift.Level;

/// <summary>Settings for levels, edited in content/tuning/level.json.</summary>
public sealed class LevelTuning
{
    /// <summary>Experience needed for the first levels of a run. The first entry is used once, each other one three times.</summary>
    [AtLeast(1)] public int[] experience = [8, 6, 8, 10, 12, 14, 16, 18, 20, 22, 25, 28, 31, 34, 37, 40, 43];

    public BallTuning ball = new();

    /// <summary>Settings for generating campaign levels, where they differ from the generator's defaults.</summary>
    [Overrides] public LevelGenerationBalanceConfig generation = new()
    {
        damageUpgradeCurve = RunUpgrades.Damage with { }, incomeUpgradeCurve = RunUpgrades.Income with { },
    };

    public static LevelTuning Current => Tuning.Of<LevelTuning>("level");
}
