namespace Spindrift.Modes;

/// <summary>
/// Extends damage and income upgrades beyond their tables during an endless run. Each level costs slightly more than in the tables.
/// </summary>
/// <param name="fallback">Used while this mode has no run.</param>
public abstract class DailyUpgradeLevels(IDailyRunMode mode, IUpgradeLevelsExtension? fallback) : IUpgradeLevelsExtension
{
    public bool IsActive => mode.IsRunInProgress || mode.IsPreparingRun;

    public virtual float ValueGrowthScale => IsActive ? mode.Config.ExtraValueGrowthScale : fallback?.ValueGrowthScale ?? 1;

    protected virtual bool IsSmooth => false;

    public static bool IsInRunUpgrade(UpgradeDescription upgrade, out bool isDamage)
    {
        isDamage = upgrade.upgradekey == DailyRings.Balance.damageUpgradeCurve?.upgradekey;
        return isDamage || upgrade.upgradekey == DailyRings.Balance.incomeUpgradeCurve?.upgradekey;
    }

    public int GetExtraLevels(UpgradeDescription upgrade)
    {
        if (!IsActive) return fallback?.GetExtraLevels(upgrade) ?? 0;
        if (!IsInRunUpgrade(upgrade, out var isDamage)) return 0;
        return isDamage ? mode.Config.ExtraDamageLevels : mode.Config.ExtraIncomeLevels;
    }

    public float GetCostMultiplier(UpgradeDescription upgrade, int level)
    {
        if (!IsActive) return fallback?.GetCostMultiplier(upgrade, level) ?? 1;
        return IsInRunUpgrade(upgrade, out _) ? MathF.Pow(MathF.Max(1, mode.Config.UpgradeCostGrowth), Math.Max(0, level)) : 1;
    }

    public bool SmoothsMilestones(UpgradeDescription upgrade) =>
        IsActive ? IsSmooth && IsInRunUpgrade(upgrade, out _) : fallback?.SmoothsMilestones(upgrade) ?? false;
}
