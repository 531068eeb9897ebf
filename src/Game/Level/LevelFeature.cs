using Spindrift.PlayerData;

namespace Spindrift.Level;

/// <summary>Sets up the scene in which every run is played, and the way into it.</summary>
sealed class LevelFeature : Feature
{
    public override void Declare(Scenes scenes) =>
        ScenesContainer.Instance.Add(
            new SceneDescription(InGameContext.Name, SceneType.InGame) { Bundle = Bundled.InGame }, InGameContext.Build);

    public override void Install()
    {
        Services.Add(LevelTuning.Current.ball);
        var passer = Services.Add(new LobbyToInGamePasser());
        var entry = Services.Add(new ObsidiaInGameEntry(
            Resolver.Need<SimpleLevelManager>(), passer, Resolver.Need<SceneLoaderManager>()));
        Resolver.Need<SceneLoaderManager>().SceneLoadFailed += entry.OnSceneLoadFailed;
        var scenes = Services.Add(new PatchedScenesLoaderController(
            entry, Resolver.Need<ObsidiaGlobalVariables>(), Resolver.Need<IGlobalVariables>(), Resolver.Need<IGlobalStatesController>()));
        Services.Add<ILobbyToInGamePasser>(passer);
        Resolver.Find<UserProfileSessionInfoController>()?.LevelInPlay = () => passer.InGameModel?.Name;
        Resolver.Find<UserProfileLevelInfoController>()?.LevelInPlay = () => passer.InGameModel;
        Services.Add<IInGameEntry>(entry);
        Services.Add<IGameSceneLoader>(entry);
        Services.Add<ILevelScenarioEvents>(new VornelLevelScenarioEvents(Resolver.Need<IGameEventObserverble>(), passer));
        Services.Add<IScenesLoaderController>(scenes);
        Services.Add<IActiveRingLevelOwnerProvider>(Services.Add(new ActiveRingLevelOwnerProvider()));
    }
}
