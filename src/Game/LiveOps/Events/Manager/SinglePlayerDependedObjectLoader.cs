namespace Spindrift.LiveOps;

/// <summary>Adds an event's objects, such as its icon, to the scene once the event runs, and injects the event.</summary>
public class SinglePlayerDependedObjectLoader : AbstractAsyncAction
{
    public string eventName = "";

    public PathAndBundleNamePair pathToBlueprint = new();

    /// <summary>Whether loading starts by itself, when this is enabled and whenever the event begins.</summary>
    public bool autoLoad = true;

    /// <summary>Parent of the loaded object; null for the loader's own object.</summary>
    public SceneObject? objectParent;

    /// <summary>Whether to load also while the event is only announced.</summary>
    public bool isPreview;

    SinglePlayerEventManager? manager;
    BaseSinglePlayerEvent? _event;
    bool loaded;

    public void Init() => _event = (manager = Resolver.Find<SinglePlayerEventManager>())?.GetEventByName(eventName);

    public override IEnumerator Do()
    {
        if (manager is null) Init();
        if (loaded || _event is null) yield break;
        while (!manager!.TriedActivateEvents && !_event.IsActive) yield return null;
        while (_event is { IsActive: true, IsReallyActivated: false }) yield return null;

        var isShown = _event.IsReallyActivated
            || (isPreview && Resolver.Find<SinglePlayerEventPreviewManager>()?.EventNeedPreview(_event) == true);
        if (loaded || !isShown || !ShouldBeLoaded(_event)) yield break;
        if (CommonAssetBundleManager.Instance?.ExistsCurrentOrIncludedBundle(pathToBlueprint.assetBundleName) != true) yield break;

        loaded = true;
        var blueprint = new AssetReference(pathToBlueprint);
        yield return blueprint.LoadAssetAsyncCoroutine();
        if (!blueprint.IsLoaded || blueprint.Asset is not SceneObject tree)
        {
            Log.Error($"{Object.Name}. Link is broken. {pathToBlueprint.fullPath}");
            yield break;
        }

        // Inactive until the event is injected. After that the object decides for itself.
        var holder = new SceneObject(eventName, active: false) { tree };
        (objectParent.Live() ?? Object).Add(holder);
        tree.InjectEvent(_event);
        holder.ActiveSelf = true;
    }

    protected virtual bool ShouldBeLoaded(BaseSinglePlayerEvent singleEvent) => true;

    protected override void Enable()
    {
        if (!autoLoad) return;
        Run(Do());
        _event?.OnActivate += OnActivated;
    }

    protected override void Disable() => _event?.OnActivate -= OnActivated;

    void OnActivated(BaseSinglePlayerEvent singleEvent) => Run(Do());
}

static class EventInjection
{
    /// <summary>Injects an event into each component of the object that accepts one.</summary>
    public static void InjectEvent(this SceneObject? target, BaseSinglePlayerEvent singleEvent, object? except = null)
    {
        foreach (var receiver in target.Live()?.Components.OfType<IInjectableOf<BaseSinglePlayerEvent>>().ToArray() ?? [])
            if (receiver != except) receiver.Inject(singleEvent);
    }
}
