namespace Spindrift.Leaderboards;

/// <summary>Loads a tournament's objects from their bundle into the scene, once it runs or is announced.</summary>
public sealed class TournamentGOFromABLoader : AbstractAsyncAction
{
    public string eventId = "";
    public PathAndBundleNamePair pathToBlueprint = new();

    /// <summary>Whether loading starts by itself. It then waits for the tournament without a time limit.</summary>
    public bool autoLoad;

    /// <summary>Parent of the loaded object; null for the loader's own object.</summary>
    public SceneObject? objectParent;

    bool loaded;

    public override IEnumerator Do()
    {
        if (loaded || Resolver.Find<ITournamentsManager>()?.GetCurrentTournamentByEventID(eventId) is not { } controller) yield break;
        if (CommonAssetBundleManager.Instance is not { } bundles) yield break;
        if (!autoLoad && !(controller.ConditionsAreMet && bundles.ExistsCurrentOrIncludedBundle(pathToBlueprint.assetBundleName)))
            yield break;
        while (!(controller.Inited && (controller.IsActive || controller.IsPreview) && controller.ConditionsAreMet)) yield return null;
        var load = new CoroutineTask<SceneObject>(() => bundles.LoadAssetFromBundleAsync(pathToBlueprint, typeof(SceneObject)));
        yield return load;
        if (loaded || load.Result is not { } made) yield break;
        made.ActiveSelf = false;
        (objectParent ?? Object).Add(made);
        made.Get<IInjectableOf<BaseTournamentController>>()?.Inject(controller);
        made.ActiveSelf = loaded = true;
    }

    protected override void Start()
    {
        if (autoLoad) Run(Do());
    }
}
