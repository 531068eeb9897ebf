namespace Spindrift.Upgrades;

/// <summary>Values and costs of an upgrade by level. Each level can have several of both.</summary>
public sealed record UpgradeTable(IReadOnlyList<UpgradeLevel> Levels, string Suffix = "")
{
    public const int LevelsPerMilestone = 10;

    public static UpgradeTable Constant(float value) => new([new UpgradeLevel([value], [0]), new UpgradeLevel([value], [0])]);
}

public sealed record UpgradeLevel(float[] Values, float[] Costs);
