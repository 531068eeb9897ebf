namespace Spindrift.Upgrades;

/// <summary>
/// The upgrade tables. Beyond the last configured level, values and costs continue to grow at their last rate. The active mode can add
/// levels and change the growth.
/// </summary>
public sealed class ObsidiaGlobalConfigsSettings : IGlobalConfigsSettings
{
    /// <summary>A level is a milestone if its value is at least this many times that of the level before.</summary>
    const float MilestoneJump = 1.5f;

    static readonly UpgradeTable s_none = UpgradeTable.Constant(0);

    readonly Dictionary<(string Group, string Upgrade), UpgradeTable> _tables = [];

    static IUpgradeLevelsExtension? Mode => Resolver.Find<IUpgradeLevelsExtension>();

    public void Add(UpgradeDescription upgrade, UpgradeTable table) => _tables[(upgrade.groupKey, upgrade.upgradekey)] = table;

    public string ValueSuffix(UpgradeDescription upgrade) => Table(upgrade).Suffix;

    public int GetUpgradesCount(UpgradeDescription upgrade) => Table(upgrade).Levels.Count + ExtraLevels(upgrade);

    public IReadOnlyList<float> GetUpgradeCosts(UpgradeDescription upgrade, int level)
    {
        var costs = Read(upgrade, level, static l => l.Costs, growthScale: 1);
        var factor = Mode?.GetCostMultiplier(upgrade, level) ?? 1;
        return factor == 1 ? costs : Times(costs, factor);
    }

    public IReadOnlyList<float> GetUpgradeValues(UpgradeDescription upgrade, int level)
    {
        var levels = Table(upgrade).Levels;
        if (Mode is not { } mode) return Read(upgrade, level, static l => l.Values, growthScale: 1);
        return level > 0 && level < levels.Count - 1 && mode.SmoothsMilestones(upgrade)
            ? BetweenMilestones(levels, level)
            : Read(upgrade, level, static l => l.Values, MathF.Max(0, mode.ValueGrowthScale));
    }

    static int ExtraLevels(UpgradeDescription upgrade) => Math.Max(0, Mode?.GetExtraLevels(upgrade) ?? 0);

    UpgradeTable Table(UpgradeDescription upgrade) => _tables.GetValueOrDefault((upgrade.groupKey, upgrade.upgradekey), s_none);

    float[] Read(UpgradeDescription upgrade, int level, Func<UpgradeLevel, float[]> list, float growthScale)
    {
        var levels = Table(upgrade).Levels;
        var last = levels.Count - 1;
        if (level <= last) return list(levels[Math.Max(0, level)]);
        var beyond = Math.Min(level - last, ExtraLevels(upgrade)) * growthScale;
        return Grown(list(levels[last]), list(levels[last - 1]), beyond);
    }

    // Separate methods, so that reading allocates no closure: the lobby reads prices in every frame.
    static float[] Times(float[] costs, float factor) => [.. costs.Select(cost => cost * factor)];

    static float[] Grown(float[] end, float[] before, float beyond) =>
        [.. end.Select((entry, i) => entry * MathF.Pow(before[i] > 0 ? MathF.Max(1, entry / before[i]) : 1, beyond))];

    /// <summary>
    /// Spreads the growth between two milestones evenly over the levels between them. The first and last levels count as milestones.
    /// </summary>
    static float[] BetweenMilestones(IReadOnlyList<UpgradeLevel> levels, int level)
    {
        int below = level, above = level + 1;
        while (below > 0 && !IsMilestone(levels, below)) below--;
        while (above < levels.Count - 1 && !IsMilestone(levels, above)) above++;
        var share = (float)(level - below) / (above - below);
        return [.. levels[below].Values.Select((from, i) => from <= 0 ? from : from * MathF.Pow(levels[above].Values[i] / from, share))];
    }

    static bool IsMilestone(IReadOnlyList<UpgradeLevel> levels, int level) =>
        levels[level].Values[0] >= MilestoneJump * levels[level - 1].Values[0];
}
