namespace Spindrift.Gameplay;

/// <summary>Lets a mode change the upgrade tables of a run.</summary>
public interface IUpgradeLevelsExtension
{
    int GetExtraLevels(UpgradeDescription upgrade);

    /// <summary>The factor for the growth of values; 1 when the mode changes nothing.</summary>
    float ValueGrowthScale { get; }

    float GetCostMultiplier(UpgradeDescription upgrade, int level);

    bool SmoothsMilestones(UpgradeDescription upgrade);
}
