namespace Spindrift.Upgrades;

/// <summary>What the upgrades of a run and of the workshop give and cost.</summary>
sealed class UpgradesFeature : Feature
{
    public override void Preload()
    {
        var tuning = UpgradeTuning.Current;
        var configs = new ObsidiaGlobalConfigsSettings();
        configs.Add(RunUpgrades.Damage, tuning.damage.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.Income, tuning.income.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.StartCash, tuning.startCash.Table());
        configs.Add(RunUpgrades.WorkshopDamage, tuning.workshopDamage.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.WorkshopIncome, tuning.workshopIncome.Table(tuning.milestoneFactors));
        Services.Add<IGlobalConfigsSettings>(configs);
    }

    public override void AddTo(LevelLayers level) => level.Bottom.Add(HudScene.Controls(UpgradeTuning.Current.milestoneFactors));
}
