namespace Spindrift.Dormant;

/// <summary>Keeps a bundle and its dependencies open for as long as this component exists.</summary>
public sealed class AssetBundleKeeper : Component
{
    public string assetBundleName = "";

    /// <summary>Whether to close the bundles when the component is destroyed, unless they have other marks.</summary>
    public bool unloadBundeAfterUsing;

    /// <summary>The manager that holds the mark; null while there is none.</summary>
    CommonAssetBundleManager? _manager;

    public AssetBundleKeeper Setup(string name)
    {
        if (_manager != null) throw new InvalidOperationException("One should not setup AssetBundleKeeper after adding immortal ref");
        assetBundleName = name;
        TryKeepBundle();
        return this;
    }

    public AssetBundleKeeper MarkBundleAsRemovable()
    {
        unloadBundeAfterUsing = true;
        return this;
    }

    public void TryKeepBundle()
    {
        if (_manager != null || string.IsNullOrEmpty(assetBundleName)) return;
        _manager = CommonAssetBundleManager.Instance;
        _manager?.ForbidUnloadingOfBundle(assetBundleName);
    }

    protected override void Start() => TryKeepBundle();

    protected override void Destroyed()
    {
        if (_manager.Live() is not { } manager) return;
        _manager = null;
        manager.RemoveFromImmortalBundles(assetBundleName);
        if (unloadBundeAfterUsing) manager.UnloadBundleWithDeps(assetBundleName, unloadAllLoadedObjects: true);
    }
}
