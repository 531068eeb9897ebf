namespace Spindrift.Level;

/// <summary>Leads from a run that is over into the next one, as long as there is no lobby between them.</summary>
public sealed class NextLevel(LevelLoader loader) : Component
{
    Routine? _loading;

    public void Play()
    {
        if (_loading is null or { IsDone: true }) _loading = Run(Load());
    }

    IEnumerator Load()
    {
        Resolver.Need<IScenesLoaderController>().SetNextLevel();
        Resolver.Need<ObsidiaInGameEntry>().ChooseLevel("-1");
        yield return loader.LoadCampaign();
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.Level);
    }
}
