namespace Spindrift.Gameplay;

/// <summary>The tables of the upgrades bought during a run, already scaled by the active mode.</summary>
public interface IGlobalConfigsSettings
{
    /// <summary>What is shown behind the upgrade's values.</summary>
    string ValueSuffix(UpgradeDescription upgrade);

    /// <summary>Values from that level on: the first is the value at the level.</summary>
    IReadOnlyList<float> GetUpgradeValues(UpgradeDescription upgrade, int level);

    /// <summary>Costs from that level on.</summary>
    IReadOnlyList<float> GetUpgradeCosts(UpgradeDescription upgrade, int level);

    int GetUpgradesCount(UpgradeDescription upgrade);
}
