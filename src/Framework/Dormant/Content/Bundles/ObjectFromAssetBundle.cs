namespace Spindrift.Dormant;

public interface IObjectFromAssetBundleRegistrationTarget
{
    void RegisterObjectFromBundle(ObjectFromAssetBundle objectFromBundle);
}

/// <summary>A placeholder that is replaced by a scene tree from a bundle, once that is open.</summary>
public sealed class ObjectFromAssetBundle : Component
{
    /// <summary>The exact name of the open bundle, including its variant.</summary>
    public string bundleName = "";

    public string objectPath = "";

    CommonAssetBundleManager? _manager;

    /// <summary>Raised after loading, even if the placeholder stays because the bundle or the tree is missing.</summary>
    public event Action<ObjectFromAssetBundle>? OnObjectLoadedAndApplyed;

    public string BundleName => bundleName;

    protected override void Start()
    {
        if (!AssetBundleLocalStorage.ExistsDownloadedBundle(bundleName)) Events.Tell(OnObjectLoadedAndApplyed, this);
        _manager = CommonAssetBundleManager.Instance;
        _manager?.BundleLoaded += OnBundleLoaded;
        _manager?.LoadBundle(bundleName);
    }

    protected override void Destroyed() => _manager?.BundleLoaded -= OnBundleLoaded;

    void OnBundleLoaded(Bundle? bundle)
    {
        if (bundle?.Name != bundleName) return;
        _manager!.BundleLoaded -= OnBundleLoaded;
        Run(LoadAndApply(bundle));
    }

    IEnumerator LoadAndApply(Bundle bundle)
    {
        var load = bundle.LoadLater(objectPath);
        yield return load;
        switch (load.Asset)
        {
            case null:
                DebugConsole.Log($"Failed to load {objectPath} from {bundleName}", LogLevel.Error);
                Events.Tell(OnObjectLoadedAndApplyed, this);
                break;
            case SceneObject tree:
                tree.SetParent(Object.Parent, keepWorldPlace: tree.Box is null);
                Events.Tell(OnObjectLoadedAndApplyed, this);
                Object.Destroy();
                break;
            default:
                DebugConsole.LogConsoleOnly($"Unknown object {objectPath} in bundle {bundleName}", LogLevel.Warning);
                break;
        }
    }
}
