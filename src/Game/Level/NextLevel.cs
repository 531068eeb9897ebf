namespace Spindrift.Level;

/// <summary>Leads on from a run that is over: back to the lobby for whoever came from there, else into the next run.</summary>
public sealed class NextLevel(LevelLoader loader) : Component
{
    Routine? _loading;

    public void Play()
    {
        if (_loading is null or { IsDone: true } && Resolver.Need<IInGameEntry>().CanEnterInGame) _loading = Run(Load());
    }

    IEnumerator Load()
    {
        Resolver.Need<IScenesLoaderController>().SetNextLevel();
        if (Resolver.Need<SceneLoaderManager>().IsSceneVisited(SceneType.Lobby))
        {
            Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.Lobby);
            yield break;
        }
        Resolver.Need<ObsidiaInGameEntry>().ChooseLevel("-1");
        yield return loader.LoadCampaign();
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.Level);
    }
}
