namespace Spindrift.Framework;

/// <summary>The bundles opened at the start and never closed. The build includes at least one variant of each.</summary>
public sealed class ImmortalAssetBundlesCollection : SingletonDatasheet<ImmortalAssetBundlesCollection>
{
    public List<string> immortalBundles = [];

    public IEnumerable<string> Enumerate() => immortalBundles;

    public string[] GetImmortalBundlesCopy() => [.. immortalBundles];

    public bool IsBundleImmortal(string bundleName) =>
        immortalBundles.Exists(name => Bundle.BaseName(name) == CommonAssetBundleManager.StripVariantName(bundleName));
}
