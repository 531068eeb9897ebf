/*
 * Registers the campaign's level data, level generator and variant provider as services, and gives
 * the run's LevelManager a new IngameRingBreakSever.
 */
using Spindrift.PlayerData;

namespace Spindrift.Campaign;

/// <summary>Sets up the campaign's levels and the player's progress in them.</summary>
sealed class CampaignFeature : Feature
{
    public override void Install()
    {
        Services.Add<ILevelDataProvider>(new LevelDataProvider(Resolver.Need<SimpleLevelManager>()));
        var generator = Services.Add(new AdaptiveLevelGenerator(new GeneratedLevelStorage(new SandboxFiles()), Resolver.Need<IPrefs>()));
        Services.Add<IInGameVariantProvider>(
            new FGVariantsProvider(Resolver.Need<AbstractGEManager>(), Resolver.Find<IFocusGroupProvider>(), generator));
    }

    /// <summary>
    /// The LevelManager must already be on the shell. The same new object becomes its breakSever
    /// and a part of the shell.
    /// </summary>
    public override void AddTo(LevelLayers level) =>
        level.Shell.Add(level.Shell.Get<LevelManager>()!.breakSever = new IngameRingBreakSever());
}
