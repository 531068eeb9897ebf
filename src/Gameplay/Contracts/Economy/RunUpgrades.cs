namespace Spindrift.Gameplay;

/// <summary>The upgrade tracks of a run, and those of the workshop that it begins with.</summary>
public static class RunUpgrades
{
    /// <summary>Damage of a hit, bought during the run.</summary>
    public static readonly UpgradeDescription Damage = new()
    {
        groupKey = "Game", groupName = "Run", upgradekey = "GameUpPK0", upgradeName = "Damage",
    };

    /// <summary>Run cash of a hit, bought during the run.</summary>
    public static readonly UpgradeDescription Income = new()
    {
        groupKey = "Game", groupName = "Run", upgradekey = "GameUpIK0", upgradeName = "Income",
    };

    /// <summary>Run cash at the start.</summary>
    public static readonly UpgradeDescription StartCash = new()
    {
        groupKey = "Core", groupName = "Workshop", upgradekey = "CoreUpSK0", upgradeName = "Start cash",
    };

    /// <summary>Damage bought for good: its level is added to that of the run.</summary>
    public static readonly UpgradeDescription WorkshopDamage = new()
    {
        groupKey = "Core", groupName = "Workshop", upgradekey = "CoreUpPK0", upgradeName = "Damage",
    };

    /// <summary>Income bought for good.</summary>
    public static readonly UpgradeDescription WorkshopIncome = new()
    {
        groupKey = "Core", groupName = "Workshop", upgradekey = "CoreUpIK0", upgradeName = "Income",
    };
}
