namespace Spindrift.Framework;

/// <summary>What happens each time the lobby has been built, before its queue begins.</summary>
public class BaseLobbyStartScenario(LobbyIdleScenario idle) : Component, ISceneComponent
{
    /// <summary>What has to be there first, such as objects that come out of bundles.</summary>
    public List<Func<bool>> Awaited { get; } = [];

    /// <summary>The first whose condition holds is run.</summary>
    public List<IScenarioItem> StartItems { get; } = [];

    /// <summary>All that was awaited is there: the moment in which offers take their place in the lobby.</summary>
    public event Action? Ready;

    public event Action? Completed;

    public bool IsCompleted { get; private set; }

    protected override void Start() => Run(Begin());

    IEnumerator Begin()
    {
        var scenes = Resolver.Need<SceneLoaderManager>();
        while (scenes.sceneLoading || !Awaited.TrueForAll(static isThere => isThere())) yield return null;
        Events.Tell(Ready);
        if (ScenarioSteps.FirstDue(StartItems) is { } item) yield return ScenarioSteps.Execute(item);
        IsCompleted = idle.Enabled = true;
        Events.Tell(Completed);
    }
}
