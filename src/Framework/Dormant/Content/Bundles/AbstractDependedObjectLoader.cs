namespace Spindrift.Dormant;

/// <summary>Puts a tree out of a stored bundle into the scene, once, and hands it something before it wakes.</summary>
public abstract class AbstractDependedObjectLoader<T> : Component where T : class
{
    public PathAndBundleNamePair pathToBlueprint = new();

    /// <summary>It tries whenever it is enabled.</summary>
    public bool autoLoad = true;

    /// <summary>Null: its own object.</summary>
    public SceneObject? objectParent;

    CommonAssetBundleManager? _manager;
    bool _loaded;

    public void Init() => _manager = CommonAssetBundleManager.Instance;

    /// <summary>Does nothing while the bundle or the dependency is missing; a later call tries again.</summary>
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
