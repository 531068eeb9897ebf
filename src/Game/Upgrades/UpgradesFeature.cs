namespace Spindrift.Upgrades;

/// <summary>Provides values and costs of the upgrades in runs and in the workshop.</summary>
sealed class UpgradesFeature : Feature
{
    public override void Preload() => Services.Add<IGlobalConfig>(new GlobalConfig());

    public override void AddTo(LevelLayers level) => level.Bottom.Add(HudScene.Controls(UpgradeTuning.Current.milestoneFactors));
}
