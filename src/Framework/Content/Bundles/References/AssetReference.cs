namespace Spindrift.Framework;

/// <summary>A reference to an asset in a bundle. It loads the asset on demand, and keeps it.</summary>
public class AssetReference : IHoldProvider
{
    PathAndBundleNamePair? _pathToAsset;
    object? _asset;

    /// <summary>Creates a reference that already has its asset, and has no link.</summary>
    public AssetReference(EngineObject? asset = null) => (_pathToAsset, _asset) = (new PathAndBundleNamePair(), asset);

    public AssetReference(PathAndBundleNamePair? pathToAsset) => _pathToAsset = pathToAsset;

    /// <summary>Raised when an asynchronous load has ended, even if nothing was found.</summary>
    public event Action<AssetReference>? AssetLoaded;

    /// <summary>The link to the asset. When it is set, the asset loads at once if its bundle is stored.</summary>
    public PathAndBundleNamePair? PathToAsset
    {
        get => _pathToAsset;
        set
        {
            (_pathToAsset, _asset) = (value, null);
            if (RequiredBundleExists) LoadAsset();
        }
    }

    /// <summary>The asset's type; null accepts any. A record is returned as its own class only if that is asked for.</summary>
    public Type? TypeHint { get; set; }

    public bool IsEmpty => !NamesBundle || string.IsNullOrEmpty(_pathToAsset!.fullPath);

    public bool IsLoaded => Life.Alive(_asset);

    public bool IsAsyncLoadingInProgress { get; private set; }

    public bool IsBusy => IsAsyncLoadingInProgress;

    /// <summary>Whether the asset is available without a download, in any variant.</summary>
    public bool RequiredBundleExists => NamesBundle && (AssetBundleLocalStorage.ExistsDownloadedBundle(_pathToAsset!.assetBundleName)
        || CommonAssetBundleManager.Instance?.ExistsCurrentOrIncludedBundle(_pathToAsset.assetBundleName) == true);

    /// <summary>The asset, loaded synchronously unless a coroutine is already loading it. Null if it is not available.</summary>
    public object? Asset
    {
        get
        {
            if (!IsLoaded && !IsAsyncLoadingInProgress) LoadAsset();
            return _asset.Live();
        }
    }

    bool NamesBundle => !string.IsNullOrEmpty(_pathToAsset?.assetBundleName);

    public void LoadAsset()
    {
        if (NamesBundle) _asset = CommonAssetBundleManager.LoadAssetFromBundleStatic(_pathToAsset, TypeHint);
    }

    /// <summary>Starts loading. <see cref="AssetLoaded"/> is raised in a later frame, even if the scene has changed.</summary>
    public void LoadAssetAsync()
    {
        if (NamesBundle) LoadAssetAsyncForImmortal();
    }

    public void LoadAssetAsyncForImmortal()
    {
        if (!IsAsyncLoadingInProgress) CoroutineRunner.ImmortalInstance?.Run(Loading());
    }

    /// <summary>Loads the asset while the caller waits. Loading continues if the waiting coroutine stops.</summary>
    public IEnumerator LoadAssetAsyncCoroutine()
    {
        if (!IsAsyncLoadingInProgress && CoroutineRunner.ImmortalInstance is { } runner) yield return runner.Run(Loading());
        else while (IsAsyncLoadingInProgress) yield return null;
    }

    /// <summary>
    /// Creates an inactive scene tree that belongs to the caller; null if the asset is not a tree. From a bundle, it is built anew by code
    /// rather than copied, since a copy would lack such things as the buttons' listeners.
    /// </summary>
    public SceneObject? Instantiate()
    {
        if (Asset is not SceneObject tree) return null;
        if (IsEmpty) return tree.Copy();
        return CommonAssetBundleManager.LoadAssetFromBundleStatic<SceneObject>(_pathToAsset);
    }

    IEnumerator Loading()
    {
        IsAsyncLoadingInProgress = true;
        try
        {
            var path = _pathToAsset;
            if (NamesBundle && CommonAssetBundleManager.Instance is { } manager)
            {
                var load = new CoroutineWithData(manager, manager.LoadAssetFromBundleAsync(path!, TypeHint));
                yield return load.coroutine;
                if (load.ex != null) Log.Exception(load.ex);
                if (path == _pathToAsset) _asset = load.result;
            }
        }
        finally
        {
            IsAsyncLoadingInProgress = false;
        }
        Events.Tell(AssetLoaded, this);
    }
}
