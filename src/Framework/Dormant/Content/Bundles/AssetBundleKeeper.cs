namespace Spindrift.Dormant;

/// <summary>Keeps a bundle, and those that it needs, from being closed for as long as it exists.</summary>
public sealed class AssetBundleKeeper : Component
{
    public string assetBundleName = "";

    /// <summary>They are closed when it goes, unless somebody else has marked them.</summary>
    public bool unloadBundeAfterUsing;

    /// <summary>The one that holds its mark; null before there is one.</summary>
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
