namespace Spindrift.Framework;

/// <summary>The bundles that the start opens and nothing closes. The build includes each of them in one variant at least.</summary>
public sealed class ImmortalAssetBundlesCollection : SingletonDatasheet<ImmortalAssetBundlesCollection>
{
    public List<string> immortalBundles = [];

    public IEnumerable<string> Enumerate() => immortalBundles;

    public string[] GetImmortalBundlesCopy() => [.. immortalBundles];

    public bool IsBundleImmortal(string bundleName) =>
        immortalBundles.Exists(name => Bundle.BaseName(name) == CommonAssetBundleManager.StripVariantName(bundleName));
}
