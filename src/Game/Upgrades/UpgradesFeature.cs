namespace Spindrift.Upgrades;

/// <summary>What the upgrades of a run and of the workshop give and cost.</summary>
sealed class UpgradesFeature : Feature
{
    public override void Preload() => Services.Add<IGlobalConfig>(new GlobalConfig());

    public override void AddTo(LevelLayers level) => level.Bottom.Add(HudScene.Controls(UpgradeTuning.Current.milestoneFactors));
}
