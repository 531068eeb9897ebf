namespace Spindrift.Modes;

public sealed class InfiniteUpgradeLevels(InfiniteManager manager) : DailyUpgradeLevels(manager, fallback: null)
{
    public override float ValueGrowthScale => manager.IsLoaded ? manager.Config.ExtraValueGrowthScale : 1;

    protected override bool IsSmooth => manager.Config.SmoothUpgradeMilestones;
}
