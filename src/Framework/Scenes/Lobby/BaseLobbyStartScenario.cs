namespace Spindrift.Framework;

/// <summary>Runs once each time the lobby has been built, before its queue starts.</summary>
public class BaseLobbyStartScenario(LobbyIdleScenario idle) : Component, ISceneComponent
{
    /// <summary>Conditions to wait for first, such as objects that load from bundles.</summary>
    public List<Func<bool>> Awaited { get; } = [];

    /// <summary>Possible start steps. The first whose condition is true runs.</summary>
    public List<IScenarioItem> StartItems { get; } = [];

    /// <summary>Raised when all conditions are met, which is when offers appear in the lobby.</summary>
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
