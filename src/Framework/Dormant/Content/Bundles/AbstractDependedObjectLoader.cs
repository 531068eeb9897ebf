namespace Spindrift.Dormant;

/// <summary>Adds a scene tree from a stored bundle to the scene, once, and gives it a dependency before it wakes.</summary>
public abstract class AbstractDependedObjectLoader<T> : Component where T : class
{
    public PathAndBundleNamePair pathToBlueprint = new();

    /// <summary>Whether to load whenever the component is enabled.</summary>
    public bool autoLoad = true;

    /// <summary>The parent of the tree; null for the component's own object.</summary>
    public SceneObject? objectParent;

    CommonAssetBundleManager? _manager;
    bool _loaded;

    public void Init() => _manager = CommonAssetBundleManager.Instance;

    /// <summary>Loads the tree. Does nothing while the bundle or the dependency is missing; a later call tries again.</summary>
    public IEnumerator Do()
    {
        if (_manager is null) Init();
        if (_loaded || _manager?.ExistsCurrentOrIncludedBundle(pathToBlueprint.assetBundleName) != true) yield break;
        if (GetDependedComponent().Live() is not { } dependency) yield break;
        var blueprint = new AssetReference(pathToBlueprint);
        yield return blueprint.LoadAssetAsyncCoroutine();
        if (_loaded || !blueprint.IsLoaded || blueprint.Asset is not SceneObject tree) yield break;
        if (tree.Get<IInjectableOf<T>>() is not { } receiver) yield break;
        _loaded = true;
        receiver.Inject(dependency);
        (objectParent.Live() ?? Object).Add(tree);
    }

    protected abstract T? GetDependedComponent();

    protected override void Enable()
    {
        if (autoLoad) Run(Do());
    }
}
