namespace Spindrift.Gameplay;

/// <summary>The upgrades that are sold during a run, and those of the workshop that a run begins with.</summary>
public static class RunUpgrades
{
    /// <summary>Damage per hit, bought during the run.</summary>
    public static readonly UpgradeDescription Damage = new()
    {
        groupKey = "Game", groupName = "Run", upgradekey = "GameUpPK0", upgradeName = "Damage",
    };

    /// <summary>Run cash per hit, bought during the run.</summary>
    public static readonly UpgradeDescription Income = new()
    {
        groupKey = "Game", groupName = "Run", upgradekey = "GameUpIK0", upgradeName = "Income",
    };

    /// <summary>Run cash at the start, from the workshop.</summary>
    public static readonly UpgradeDescription StartCash = new()
    {
        groupKey = "Core", groupName = "Workshop", upgradekey = "CoreUpSK0", upgradeName = "Start cash",
    };

    /// <summary>Damage from the workshop: its level is added to that of the run.</summary>
    public static readonly UpgradeDescription WorkshopDamage = new()
    {
        groupKey = "Core", groupName = "Workshop", upgradekey = "CoreUpPK0", upgradeName = "Damage",
    };

    /// <summary>Income from the workshop: its level is added to that of the run.</summary>
    public static readonly UpgradeDescription WorkshopIncome = new()
    {
        groupKey = "Core", groupName = "Workshop", upgradekey = "CoreUpIK0", upgradeName = "Income",
    };
}
