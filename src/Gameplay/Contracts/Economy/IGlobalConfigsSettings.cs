namespace Spindrift.Gameplay;

/// <summary>The tables of the upgrades sold during a run, already scaled by the active mode.</summary>
public interface IGlobalConfigsSettings
{
    /// <summary>The text shown behind the upgrade's values.</summary>
    string ValueSuffix(UpgradeDescription upgrade);

    /// <summary>The upgrade's values, beginning with the one at the given level.</summary>
    IReadOnlyList<float> GetUpgradeValues(UpgradeDescription upgrade, int level);

    /// <summary>The upgrade's costs, beginning with the one at the given level.</summary>
    IReadOnlyList<float> GetUpgradeCosts(UpgradeDescription upgrade, int level);

    int GetUpgradesCount(UpgradeDescription upgrade);
}
