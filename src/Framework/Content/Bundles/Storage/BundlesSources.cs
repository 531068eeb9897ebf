namespace Spindrift.Framework;

/// <summary>
/// All bundles that the build has produced, with their server paths and checksums. Methods throw for names that <see cref="HasBundle"/>
/// does not know.
/// </summary>
public sealed class BundlesSources : SingletonDatasheet<BundlesSources>
{
    /// <summary>Whether missing bundles come from a store's asset packs instead of the studio's servers.</summary>
    public bool playAssetDelivery;

    public AssetBundlesMap bundlesSources = new();

    public AssetBundlesPackConfig bundlesPacks = new();

    /// <summary>The bundles included in a build that downloads the rest.</summary>
    public string[] startBundles = [];

    readonly Dictionary<string, string?> _bundleToPackageCache = [];

    /// <summary>Whether the list could not be read. No files are known then, and bundles contain only the assets defined in code.</summary>
    public bool IsOfCodeAlone { get; private init; }

    /// <summary>The built-in list, or the one stored with the packaged bundles.</summary>
    public static new BundlesSources Instance
    {
        get
        {
            if (SingletonDatasheet<BundlesSources>.Instance is { } known) return known;
            var scenes = Game.Current.Scenes.Bundled;
            var sources = AssetBundleLocalStorage.ReadList<BundlesSources>(list => scenes.All(scene => list.HasBundle(scene.Bundle)))
                ?? OfCodeAlone();
            Resources.Register(ResourcePath, sources);
            return sources;
        }
    }

    /// <summary>The names of all bundles, without packages and the manifest.</summary>
    public IEnumerable<string> BundleNames => bundlesSources.bundles
        .Where(static b => !b.IsBundlePackage && !AssetBundles.Utility.Desktops.Contains(b.bundleName)).Select(static b => b.bundleName);

    public bool HasBundle(string? bundleName) => bundlesSources.GetFirst(bundleName) != null;

    public string GetBundleSource(string bundleName) => Get(bundleName).serverUrlPath;

    public string GetBundleHash(string bundleName) => Get(bundleName).hash;

    public string GetBundleCrc(string bundleName) => Get(bundleName).crc;

    public int GetBundleSize(string bundleName) => Get(bundleName).length;

    public bool IsBundlePackage(string bundleName) => Get(bundleName).IsBundlePackage;

    public string[] GetPackedBundlesNames(string bundleName) => Get(bundleName).packedBundles;

    /// <summary>The first package that contains the bundle; null if there is none or the name is unknown.</summary>
    public string? GetPackageName(string bundleName)
    {
        if (_bundleToPackageCache.TryGetValue(bundleName, out var known)) return known;
        foreach (var package in bundlesSources.bundles)
            if (package.packedBundles.Contains(bundleName)) return _bundleToPackageCache[bundleName] = package.bundleName;
        return _bundleToPackageCache[bundleName] = null;
    }

    /// <summary>The file to download for a bundle: its package, or the bundle itself.</summary>
    internal string CarrierOf(string bundleName) => GetPackageName(bundleName) ?? bundleName;

    internal AssetBundlesMap.BundleDescr Get(string bundleName) =>
        bundlesSources.GetFirst(bundleName) ?? throw new KeyNotFoundException($"No bundle descr for :: {bundleName}");

    /// <summary>A fallback for a damaged installation: scenes and windows are part of the program, and can still be opened.</summary>
    static BundlesSources OfCodeAlone()
    {
        var ofScenes = Game.Current.Scenes.Bundled.Select(static scene => scene.Bundle);
        var named = Bundled.Links.Select(static link => link.assetBundleName).Concat(ofScenes);
        var sources = new BundlesSources { IsOfCodeAlone = true, startBundles = [.. named.Distinct()] };
        foreach (var name in sources.startBundles) sources.bundlesSources.bundles.Add(new() { bundleName = name });
        return sources;
    }
}
