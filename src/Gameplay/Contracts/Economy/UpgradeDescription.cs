namespace Spindrift.Gameplay;

/// <summary>Names one upgrade track of the upgrade tables.</summary>
public sealed record UpgradeDescription
{
    public string groupKey = "", groupName = "", upgradekey = "", upgradeName = "";
}
