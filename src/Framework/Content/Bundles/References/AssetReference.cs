namespace Spindrift.Framework;

/// <summary>Names one asset in a bundle, loads it when it is wanted, and keeps it.</summary>
public class AssetReference : IHoldProvider
{
    PathAndBundleNamePair? _pathToAsset;
    object? _asset;

    /// <summary>One that has its asset already, and names none.</summary>
    public AssetReference(EngineObject? asset = null) => (_pathToAsset, _asset) = (new PathAndBundleNamePair(), asset);

    public AssetReference(PathAndBundleNamePair? pathToAsset) => _pathToAsset = pathToAsset;

    /// <summary>The end of a load by a routine, also of one that found nothing.</summary>
    public event Action<AssetReference>? AssetLoaded;

    /// <summary>A new one is loaded at once when its bundle is stored.</summary>
    public PathAndBundleNamePair? PathToAsset
    {
        get => _pathToAsset;
        set
        {
            (_pathToAsset, _asset) = (value, null);
            if (RequiredBundleExists) LoadAsset();
        }
    }

    /// <summary>What to ask the bundle for; null is anything. A record comes as its class only when that is asked for.</summary>
    public Type? TypeHint { get; set; }

    public bool IsEmpty => !NamesBundle || string.IsNullOrEmpty(_pathToAsset!.fullPath);

    public bool IsLoaded => Life.Alive(_asset);

    public bool IsAsyncLoadingInProgress { get; private set; }

    public bool IsBusy => IsAsyncLoadingInProgress;

    /// <summary>The asset can be had without a download, in whichever variant.</summary>
    public bool RequiredBundleExists => NamesBundle && (AssetBundleLocalStorage.ExistsDownloadedBundle(_pathToAsset!.assetBundleName)
        || CommonAssetBundleManager.Instance?.ExistsCurrentOrIncludedBundle(_pathToAsset.assetBundleName) == true);

    /// <summary>Loaded on the spot, unless a routine is doing that. Null when it cannot be had.</summary>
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

    /// <summary>Ends with <see cref="AssetLoaded"/> in a later frame, whatever the scene by then.</summary>
    public void LoadAssetAsync()
    {
        if (NamesBundle) LoadAssetAsyncForImmortal();
    }

    public void LoadAssetAsyncForImmortal()
    {
        if (!IsAsyncLoadingInProgress) CoroutineRunner.ImmortalInstance?.Run(Loading());
    }

    /// <summary>For a routine to wait on. The load goes on when that routine ends early.</summary>
    public IEnumerator LoadAssetAsyncCoroutine()
    {
        if (!IsAsyncLoadingInProgress && CoroutineRunner.ImmortalInstance is { } runner) yield return runner.Run(Loading());
        else while (IsAsyncLoadingInProgress) yield return null;
    }

    /// <summary>
    /// A tree of the caller's own, asleep; null when the asset is none. One from a bundle is made anew by its code, so it has all
    /// that a copy would lack, such as the listeners of its buttons.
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
