namespace Spindrift.Framework;

/// <summary>
/// Opens bundles, each after those that it needs, and hands out what is in them. Of the variants of a bundle one is open at a time,
/// and it answers for all of them.
/// </summary>
public sealed partial class CommonAssetBundleManager : Singleton<CommonAssetBundleManager>
{
    public const string MANIFEST_BUNDLE_NAME = "manifest";

    readonly List<Bundle> _loadedBundles = [];

    /// <summary>Base names of those that a routine is opening.</summary>
    readonly HashSet<string> _loadingBundles = [];

    bool _initializing;

    /// <summary>The end of every load by a routine, with null when it failed.</summary>
    public event Action<Bundle?>? BundleLoaded;

    /// <summary>Ends with a slash.</summary>
    public static string PersistentBundleFolder => AssetBundleLocalStorage.PersistentBundleFolder;

    public BundleManifest? Manifest { get; private set; }

    /// <summary>The manifest is there. Until then routines wait, and whatever is asked for at once is missing.</summary>
    public bool Initialized => Manifest != null;

    public void Initialize()
    {
        if (_initializing) return;
        _initializing = true;
        Run(DoInitialize());
    }

    public void LoadBundle(string name) => Run(LoadingBundleWithDeps(name));

    /// <summary>Its last value is the open bundle, or null.</summary>
    public IEnumerator GetBundleAsync(string name)
    {
        yield return Opening(name);
        yield return GetLoadedBundle(name);
    }

    /// <param name="allowSyncLoad">It is opened on the spot, with all that it needs.</param>
    public Bundle? GetBundle(string name, bool allowSyncLoad = true)
    {
        if (Manifest is null)
        {
            DebugConsole.Log("Attempt to GetBundle when manifest not loaded");
            return null;
        }
        foreach (var dependency in Manifest.GetAllDependencies(name))
        {
            if (GetBundle(dependency, allowSyncLoad) != null) continue;
            if (!allowSyncLoad) return null;
            DebugConsole.Log($"Failed to load dependency {dependency} for included bundle: {name}", LogLevel.Error);
            DebugConsole.Log($"Bundles currently loaded: {LoadedNames}", LogLevel.Error);
            return null;
        }
        return GetLoadedBundle(name) ?? (allowSyncLoad ? LoadBundleSync(name) : null);
    }

    /// <summary>In whichever variant.</summary>
    public Bundle? GetLoadedBundle(string name)
    {
        var wanted = StripVariantName(name);
        foreach (var bundle in _loadedBundles)
            if (Life.Alive(bundle) && StripVariantName(bundle.Name) == wanted) return bundle;
        return null;
    }

    public bool IsBundleLoaded(string name) => GetLoadedBundle(name) != null;

    /// <summary>It can be opened without a download: in the active variant, or in one that the build includes.</summary>
    public bool ExistsCurrentOrIncludedBundle(string name) =>
        AssetBundleLocalStorage.ExistsDownloadedBundle(VariantedName(name)) || IncludedVariant(name) != null;

    public bool IsBundlePackage(string name) => BundlesSources.Instance.IsBundlePackage(name);

    public IReadOnlyList<string> GetPackedBundlesNames(string name) => BundlesSources.Instance.GetPackedBundlesNames(name);

    public string GetBundleHash(string name) => BundlesSources.Instance.GetBundleHash(name);

    protected override void Wake()
    {
        base.Wake();
        Object.OutlivesScenes = true;
        foreach (var name in ImmortalAssetBundlesCollection.Instance?.Enumerate() ?? []) AddReference(name);
        Initialize();
    }

    /// <summary>Like <see cref="GetBundleAsync"/> without the value, which would cost a frame. The load outlives who waits.</summary>
    internal IEnumerator Opening(string name)
    {
        if (!IsBundleLoaded(name)) yield return Run(LoadingBundleWithDeps(name));
    }

    string LoadedNames => string.Concat(_loadedBundles.Select(static bundle => $"{bundle.Name} "));

    IEnumerator DoInitialize()
    {
        if (!BundlesSources.Instance.IsOfCodeAlone) yield return ReadManifest();
        Manifest ??= new BundleManifest();
        ApplyEarlyMarks();
    }

    IEnumerator ReadManifest()
    {
        var path = AssetBundleLocalStorage.GetIncludedBundlePath(MANIFEST_BUNDLE_NAME);
        var load = Bundle.OpenLater(path);
        yield return load;
        Manifest = load.Asset is { } bundle ? BundleManifest.From(bundle) : null;
        load.Asset?.Close(destroyLoaded: false);
        if (Manifest is null) AssetBundleLocalStorage.Blame(path, load.Fault);
    }

    IEnumerator LoadingBundleWithDeps(string name)
    {
        while (Manifest is null) yield return null;
        foreach (var dependency in Manifest.GetAllDependencies(name))
        {
            if (!IsBundleLoaded(dependency)) yield return LoadingBundle(dependency);
            if (IsBundleLoaded(dependency)) continue;
            DebugConsole.Log($"Unable to load bundle {dependency} required for {name}", LogLevel.Error);
            yield break;
        }
        yield return LoadingBundle(name);
    }

    IEnumerator LoadingBundle(string name)
    {
        var key = StripVariantName(name);
        if (_loadingBundles.Contains(key)) yield return Wait.Until(() => !_loadingBundles.Contains(key));
        else if (!IsBundleLoaded(name)) yield return DoLoadBundle(name);
        Events.Tell(BundleLoaded, GetLoadedBundle(name));
    }

    IEnumerator DoLoadBundle(string name)
    {
        _loadingBundles.Add(StripVariantName(name));
        try
        {
            foreach (var candidate in Candidates(name))
            {
                DebugConsole.Log($"Loading bundle {candidate}");
                yield return AssetBundleLocalStorage.Load(candidate, Add);
                if (IsBundleLoaded(name)) break;
            }
        }
        finally
        {
            _loadingBundles.Remove(StripVariantName(name));
        }
    }

    Bundle? LoadBundleSync(string name)
    {
        foreach (var candidate in Candidates(name))
        {
            Add(AssetBundleLocalStorage.LoadBundleSync(candidate));
            if (GetLoadedBundle(name) is { } bundle) return bundle;
        }
        return null;
    }

    /// <summary>The stored variants, the best first. The next one has its turn when a file turns out to be damaged.</summary>
    IEnumerable<string> Candidates(string name) =>
        new[] { GetBestVariantName(name), name, IncludedVariant(name) }.OfType<string>().Distinct()
            .Where(AssetBundleLocalStorage.ExistsDownloadedBundle);

    static string? IncludedVariant(string name)
    {
        var included = AssetBundleLocalStorage.IncludedBundles;
        for (var i = 0; i < included.Count; i++)
            if (StripVariantName(included[i]) == StripVariantName(name)) return included[i];
        return null;
    }

    void Add(Bundle? bundle)
    {
        if (bundle is null) return;
        if (IsBundleLoaded(bundle.Name))
        {
            bundle.Close(destroyLoaded: false);         // somebody could not wait, and opened it meanwhile
            return;
        }
        DebugConsole.Log($"Added bundle: {bundle.Name} to loaded");
        _loadedBundles.Add(bundle);
    }
}
