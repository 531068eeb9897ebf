using Spindrift.Campaign;
using Spindrift.PlayerData;

namespace Spindrift.Level;

/// <summary>The scene in which every run is played, and the way into it.</summary>
sealed class LevelFeature : Feature
{
    public override void Declare(Scenes scenes) => scenes.Register(InGameContext.Name, InGameContext.Build);

    public override void Install()
    {
        var passer = Services.Add(new LobbyToInGamePasser());
        var entry = Services.Add(new ObsidiaInGameEntry(Resolver.Need<CampaignLevels>(), passer));
        var scenes = Services.Add(new PatchedScenesLoaderController(
            entry, Resolver.Need<ObsidiaGlobalVariables>(), Resolver.Need<IGlobalVariables>(), Resolver.Need<IGlobalStatesController>()));
        Services.Add<ILobbyToInGamePasser>(passer);
        Services.Add<IInGameEntry>(entry);
        Services.Add<IScenesLoaderController>(scenes);
        Services.Add<IActiveRingLevelOwnerProvider>(new ActiveRingLevelOwnerProvider());
    }
}
