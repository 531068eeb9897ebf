namespace Spindrift.Gameplay;

/// <summary>Identifies one upgrade in the upgrade tables.</summary>
public sealed record UpgradeDescription
{
    public string groupKey = "", groupName = "", upgradekey = "", upgradeName = "";
}
