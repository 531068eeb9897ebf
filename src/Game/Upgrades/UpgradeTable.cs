namespace Spindrift.Upgrades;

/// <summary>What an upgrade gives and costs, level by level. Each level may hold several values and costs.</summary>
public sealed record UpgradeTable(IReadOnlyList<UpgradeLevel> Levels, string Suffix = "")
{
    public const int LevelsPerMilestone = 10;

    public static UpgradeTable Constant(float value) => new([new UpgradeLevel([value], [0]), new UpgradeLevel([value], [0])]);
}

public sealed record UpgradeLevel(float[] Values, float[] Costs);
