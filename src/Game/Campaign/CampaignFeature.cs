using Spindrift.App;

namespace Spindrift.Campaign;

/// <summary>The levels of the campaign, and how far the player has come in each.</summary>
sealed class CampaignFeature : Feature
{
    public override void Install()
    {
        Services.Add<ILevelDataProvider>(Services.Add(new CampaignLevels()));
        Services.Add(new AdaptiveLevelGenerator(new GeneratedLevelStorage(new SandboxFiles()), Resolver.Need<IPrefs>()));
    }

    public override void AddTo(LevelLayers level) =>
        level.Shell.Add(level.Shell.Get<LevelManager>()!.breakSever = new IngameRingBreakSever());
}
