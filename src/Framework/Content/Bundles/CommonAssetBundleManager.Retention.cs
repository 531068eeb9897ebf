namespace Spindrift.Framework;

/// <summary>Replaces an open variant by a downloaded one at the next scene change.</summary>
public sealed record AssetBundleSwapOperation(string bundleName);

/// <summary>Controls how long bundles stay open: until the next scene change, or as long as they are marked.</summary>
public sealed partial class CommonAssetBundleManager
{
    readonly List<AssetBundleSwapOperation> _swapOperations = [];

    /// <summary>The number of marks of each bundle, at least 1, by name without variant.</summary>
    readonly Dictionary<string, int> _immortalBundlesSet = [];

    /// <summary>Marks set before the manifest has loaded, which lists the bundles that they also apply to.</summary>
    readonly List<string> _earlyMarks = [];

    /// <summary>Raised with the name of the variant that is open now.</summary>
    public event Action<string>? BundleSwapped;

    public int MarksOf(string name) => _immortalBundlesSet.GetValueOrDefault(StripVariantName(name));

    /// <summary>Adds a mark that keeps the bundle, and every bundle it depends on, open.</summary>
    public void ForbidUnloadingOfBundle(string name)
    {
        DebugConsole.Log($"Marking bundle {name} as immortal");
        if (Manifest is null) _earlyMarks.Add(name);
        else Mark(name);
    }

    /// <summary>Removes the marks of one call of <see cref="ForbidUnloadingOfBundle"/>.</summary>
    public void RemoveFromImmortalBundles(string name)
    {
        DebugConsole.Log($"Removing bundle {name} from immortalBundlesSet");
        if (Manifest is null)
        {
            _earlyMarks.Remove(name);
            return;
        }
        RemoveReference(name);
        foreach (var dependency in Manifest.GetAllDependencies(name))
        {
            DebugConsole.Log($"Removing bundle {dependency} from immortal due to being a dependency");
            RemoveReference(dependency);
        }
    }

    /// <summary>Closes a bundle unless it is marked.</summary>
    public void UnloadBundle(string name, bool unloadAllLoadedObjects)
    {
        if (GetLoadedBundle(name) is not { } bundle || MarksOf(name) > 0) return;
        _loadedBundles.Remove(bundle);
        bundle.Close(unloadAllLoadedObjects);
    }

    /// <summary>Closes a bundle and its dependencies unless they are marked, even if another bundle needs them.</summary>
    public void UnloadBundleWithDeps(string bundleName, bool unloadAllLoadedObjects)
    {
        if (Manifest is null) return;
        foreach (var name in Manifest.GetAllDependencies(bundleName).Append(bundleName)) UnloadBundle(name, unloadAllLoadedObjects);
    }

    public void AddSwapOperation(AssetBundleSwapOperation op) => _swapOperations.Add(op);

    internal void UnloadUnusedBundles()
    {
        foreach (var bundle in _loadedBundles)
        {
            if (!Life.Alive(bundle) || MarksOf(bundle.Name) > 0) continue;
            DebugConsole.Log($"Unloading bundle: {bundle.Name}");
            bundle.Close(destroyLoaded: true);
        }
        _loadedBundles.RemoveAll(static bundle => !Life.Alive(bundle));
    }

    internal void ProcessSwapOperations()
    {
        var due = _swapOperations.ToArray();
        _swapOperations.Clear();
        foreach (var op in due) Swap(op.bundleName);
    }

    /// <summary>Opens the new variant before closing the old one, which stays if that fails. Pictures in use remain valid.</summary>
    void Swap(string name)
    {
        if (GetLoadedBundle(name) is not { } old || old.Name == name) return;
        if (AssetBundleLocalStorage.LoadBundleSync(name) is not { } bundle)
        {
            var path = AssetBundleLocalStorage.IsKnownBundle(name) ? AssetBundleLocalStorage.GetDownloadedBundlePath(name) : name;
            DebugConsole.Log($"Swap operation :: Failed to load assetBundle on path {path}", LogLevel.Exception);
            return;
        }
        DebugConsole.Log($"CABManger :: GetBundle :: loaded[i] = {old.Name} :: bundle = {bundle.Name}");
        _loadedBundles[_loadedBundles.IndexOf(old)] = bundle;
        old.Close(destroyLoaded: false);
        Events.Tell(BundleSwapped, name);
    }

    void ApplyEarlyMarks()
    {
        _earlyMarks.ForEach(Mark);
        _earlyMarks.Clear();
    }

    void Mark(string name)
    {
        AddReference(name);
        foreach (var dependency in Manifest!.GetAllDependencies(name))
        {
            DebugConsole.Log($"Marking bundle {dependency} as immortal due to being a dependency");
            AddReference(dependency);
        }
    }

    void AddReference(string name) => _immortalBundlesSet[StripVariantName(name)] = MarksOf(name) + 1;

    void RemoveReference(string name)
    {
        if (MarksOf(name) > 1) _immortalBundlesSet[StripVariantName(name)]--;
        else _immortalBundlesSet.Remove(StripVariantName(name));
    }
}
