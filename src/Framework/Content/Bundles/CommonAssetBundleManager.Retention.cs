namespace Spindrift.Framework;

/// <summary>A downloaded variant that takes the place of the open one at the next scene load.</summary>
public sealed record AssetBundleSwapOperation(string bundleName);

/// <summary>How long bundles stay open: until the next scene load, or for as long as somebody's mark is on them.</summary>
public sealed partial class CommonAssetBundleManager
{
    readonly List<AssetBundleSwapOperation> _swapOperations = [];

    /// <summary>The number of marks by base name, at least 1.</summary>
    readonly Dictionary<string, int> _immortalBundlesSet = [];

    /// <summary>Marks that wait for the manifest, which knows what else they cover.</summary>
    readonly List<string> _earlyMarks = [];

    /// <summary>With the name of the variant that is open now.</summary>
    public event Action<string>? BundleSwapped;

    public int MarksOf(string name) => _immortalBundlesSet.GetValueOrDefault(StripVariantName(name));

    /// <summary>Puts one mark on it and on each bundle that it needs.</summary>
    public void ForbidUnloadingOfBundle(string name)
    {
        DebugConsole.Log($"Marking bundle {name} as immortal");
        if (Manifest is null) _earlyMarks.Add(name);
        else Mark(name);
    }

    /// <summary>Takes back what one <see cref="ForbidUnloadingOfBundle"/> did.</summary>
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

    /// <summary>Unless it is marked.</summary>
    public void UnloadBundle(string name, bool unloadAllLoadedObjects)
    {
        if (GetLoadedBundle(name) is not { } bundle || MarksOf(name) > 0) return;
        _loadedBundles.Remove(bundle);
        bundle.Close(unloadAllLoadedObjects);
    }

    /// <summary>Only a mark keeps a dependency open; that another bundle needs it does not.</summary>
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

    /// <summary>The new one opens first, so that the old one stays when it cannot. Pictures that are in use live on.</summary>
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
