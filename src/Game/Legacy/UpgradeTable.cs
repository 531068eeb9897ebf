namespace Spindrift.Legacy;

/// <summary>What an upgrade gives and costs, level by level. Each level may hold several values and costs.</summary>
public sealed record UpgradeTable(IReadOnlyList<UpgradeLevel> Levels, string Suffix = "")
{
    const int LevelsPerMilestone = 10;

    /// <summary>Values that grow by a tenth with each level and double at every tenth one; costs that grow by 15 %.</summary>
    public static UpgradeTable Growing(int levels, float value, float cost)
    {
        var all = new List<UpgradeLevel>(levels);
        for (var i = 0; i < levels; i++)
        {
            all.Add(new UpgradeLevel([value], [cost]));
            value *= (i + 1) % LevelsPerMilestone == 0 ? 2 : 1.1f;
            cost *= 1.15f;
        }
        return new UpgradeTable(all);
    }

    public static UpgradeTable Constant(float value) => new([new UpgradeLevel([value], [0]), new UpgradeLevel([value], [0])]);
}

public sealed record UpgradeLevel(float[] Values, float[] Costs);
