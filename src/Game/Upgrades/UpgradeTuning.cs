namespace Spindrift.Upgrades;

/// <summary>Settings from which the upgrade tables are calculated.</summary>
public sealed class UpgradeTuning
{
    /// <summary>Upgrades bought during a run with its cash.</summary>
    public UpgradeCurve damage = new(), income = new();

    /// <summary>Cash at the start of a run.</summary>
    public UpgradeCurve startCash = new() { levels = 2, value = 50, valueGrowth = 1, cost = 0, costGrowth = 1 };

    /// <summary>Upgrades bought in the workshop with coins.</summary>
    public UpgradeCurve workshopDamage = new() { levels = 51, cost = 120, costGrowth = 1.175f },
        workshopIncome = new() { levels = 51, value = 5, cost = 120, costGrowth = 1.175f };

    /// <summary>Factors by which damage and income grow at every tenth level, one for each.</summary>
    [AtLeast(1)] public float[] milestoneFactors = [.. Enumerable.Repeat(2f, 20)];

    public static UpgradeTuning Current => Tuning.Of<UpgradeTuning>("upgrades");
}

/// <summary>
/// An upgrade whose value and cost grow by a constant factor for each level. If costs grow more slowly than values, a run speeds up more
/// and more and cannot be lost.
/// </summary>
public sealed class UpgradeCurve
{
    [AtLeast(2)] public int levels = 200;

    [AtLeast(0)] public float value = 1;

    [AtLeast(1)] public float valueGrowth = 1.1f;

    [AtLeast(0)] public float cost = 5;

    [AtLeast(1)] public float costGrowth = 1.22f;

    /// <summary>Text shown after the value.</summary>
    public string suffix = "";

    /// <summary>Calculates the table. At each milestone the value grows by the milestone's factor instead.</summary>
    public UpgradeTable Table(params ReadOnlySpan<float> milestoneFactors)
    {
        var all = new UpgradeLevel[levels];
        var (nextValue, nextCost) = (value, cost);
        for (var i = 0; i < levels; i++)
        {
            all[i] = new UpgradeLevel([nextValue], [MathF.Round(nextCost)]);
            var block = (i + 2) / UpgradeTable.LevelsPerMilestone - 1;
            var isMilestone = (i + 2) % UpgradeTable.LevelsPerMilestone == 0 && block < milestoneFactors.Length;
            nextValue *= isMilestone ? milestoneFactors[block] : valueGrowth;
            nextCost *= costGrowth;
        }
        return new UpgradeTable(all, suffix);
    }
}
