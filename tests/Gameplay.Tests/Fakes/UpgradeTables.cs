/*
 * Serves upgrade values and costs from tables that a test fills in, cut so that index 0 belongs to
 * the level asked for.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

/// <summary>Upgrade tables by key. A missing one fails when it is read.</summary>
sealed class UpgradeTables : IGlobalConfigsSettings
{
    public Dictionary<string, (float[] Values, float[] Costs)> Known { get; } = [];

    public string ValueSuffix(UpgradeDescription upgrade) => "";

    public IReadOnlyList<float> GetUpgradeValues(UpgradeDescription upgrade, int level) => Known[upgrade.upgradekey].Values[level..];

    public IReadOnlyList<float> GetUpgradeCosts(UpgradeDescription upgrade, int level) => Known[upgrade.upgradekey].Costs[level..];

    /// <summary>
    /// Unlike the two reads above, this doesn't throw for a missing key but answers 9.
    /// </summary>
    public int GetUpgradesCount(UpgradeDescription upgrade) =>
        Known.TryGetValue(upgrade.upgradekey, out var table) ? table.Values.Length : 9;
}
