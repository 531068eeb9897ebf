namespace Spindrift.Upgrades;

/// <summary>The upgrade tables as a few numbers each.</summary>
public sealed class UpgradeTuning
{
    /// <summary>Upgrades bought during a run, paid in its cash.</summary>
    public UpgradeCurve damage = new(), income = new();

    /// <summary>Cash at the beginning of a run.</summary>
    public UpgradeCurve startCash = new() { levels = 2, value = 50, valueGrowth = 1, cost = 0, costGrowth = 1 };

    /// <summary>What the workshop asks for, in coins.</summary>
    public UpgradeCurve workshopDamage = new() { levels = 51, cost = 120, costGrowth = 1.175f },
        workshopIncome = new() { levels = 51, value = 5, cost = 120, costGrowth = 1.175f };

    /// <summary>By how much damage and income grow at each tenth level, one factor for each ten levels.</summary>
    [AtLeast(1)] public float[] milestoneFactors = [.. Enumerable.Repeat(2f, 20)];

    public static UpgradeTuning Current => Tuning.Of<UpgradeTuning>("upgrades");
}

/// <summary>
/// An upgrade whose value and cost grow by the same share from level to level. When costs grow by less than values do,
/// a run buys faster and faster and cannot be lost.
/// </summary>
public sealed class UpgradeCurve
{
    [AtLeast(2)] public int levels = 200;

    [AtLeast(0)] public float value = 1;

    [AtLeast(1)] public float valueGrowth = 1.1f;

    [AtLeast(0)] public float cost = 5;

    [AtLeast(1)] public float costGrowth = 1.22f;

    /// <summary>Shown behind the value.</summary>
    public string suffix = "";

    /// <summary>The table, with a jump of the value at each milestone.</summary>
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
