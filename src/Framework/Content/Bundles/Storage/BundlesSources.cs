namespace Spindrift.Framework;

/// <summary>
/// Every bundle that the build has written: where a server has it, and by what it is known to be whole. To ask anything about a
/// name that <see cref="HasBundle"/> denies is a mistake, and throws.
/// </summary>
public sealed class BundlesSources : SingletonDatasheet<BundlesSources>
{
    /// <summary>What the build does not include comes in the asset packs of a store, not from the studio's servers.</summary>
    public bool playAssetDelivery;

    public AssetBundlesMap bundlesSources = new();

    public AssetBundlesPackConfig bundlesPacks = new();

    /// <summary>What a build includes that downloads the rest.</summary>
    public string[] startBundles = [];

    readonly Dictionary<string, string?> _bundleToPackageCache = [];

    /// <summary>The list could not be read: no file is known, and bundles have only what is in the program.</summary>
    public bool IsOfCodeAlone { get; private init; }

    /// <summary>The built-in ones, or those that lie among the packaged bundles.</summary>
    public static new BundlesSources Instance
    {
        get
        {
            if (SingletonDatasheet<BundlesSources>.Instance is { } known) return known;
            var sources = AssetBundleLocalStorage.ReadList<BundlesSources>(static list => ScenesBundles.All(list.HasBundle))
                ?? OfCodeAlone();
            Resources.Register(ResourcePath, sources);
            return sources;
        }
    }

    /// <summary>Without packages and the manifest.</summary>
    public IEnumerable<string> BundleNames => bundlesSources.bundles
        .Where(static b => !b.IsBundlePackage && !AssetBundles.Utility.Desktops.Contains(b.bundleName)).Select(static b => b.bundleName);

    public bool HasBundle(string? bundleName) => bundlesSources.GetFirst(bundleName) != null;

    public string GetBundleSource(string bundleName) => Get(bundleName).serverUrlPath;

    public string GetBundleHash(string bundleName) => Get(bundleName).hash;

    public string GetBundleCrc(string bundleName) => Get(bundleName).crc;

    public int GetBundleSize(string bundleName) => Get(bundleName).length;

    public bool IsBundlePackage(string bundleName) => Get(bundleName).IsBundlePackage;

    public string[] GetPackedBundlesNames(string bundleName) => Get(bundleName).packedBundles;

    /// <summary>The first package that holds it; null for none, and for a name that is not listed.</summary>
    public string? GetPackageName(string bundleName)
    {
        if (_bundleToPackageCache.TryGetValue(bundleName, out var known)) return known;
        foreach (var package in bundlesSources.bundles)
            if (package.packedBundles.Contains(bundleName)) return _bundleToPackageCache[bundleName] = package.bundleName;
        return _bundleToPackageCache[bundleName] = null;
    }

    /// <summary>What is downloaded to have it: its package, or the bundle itself.</summary>
    internal string CarrierOf(string bundleName) => GetPackageName(bundleName) ?? bundleName;

    internal AssetBundlesMap.BundleDescr Get(string bundleName) =>
        bundlesSources.GetFirst(bundleName) ?? throw new KeyNotFoundException($"No bundle descr for :: {bundleName}");

    static IEnumerable<string> ScenesBundles => Game.Current.Scenes.Names.Select(Game.Current.Scenes.BundleOf).OfType<string>();

    /// <summary>For a damaged installation: scenes and windows are in the program, and still open.</summary>
    static BundlesSources OfCodeAlone()
    {
        var named = Bundled.Links.Select(static link => link.assetBundleName).Concat(ScenesBundles);
        var sources = new BundlesSources { IsOfCodeAlone = true, startBundles = [.. named.Distinct()] };
        foreach (var name in sources.startBundles) sources.bundlesSources.bundles.Add(new() { bundleName = name });
        return sources;
    }
}
