namespace Spindrift.Dormant;

/// <summary>The bundles that the build joins into one package.</summary>
public sealed class AssetBundlePackageContents
{
    public string packageName = "";

    public List<string> bundleNames = [];

    public bool ContainsBundle(string bundleName) => bundleNames.Contains(bundleName);
}

public sealed class AssetBundlePackageContentsContainer : SettingsAsset
{
    public List<AssetBundlePackageContents> packages = [];
}
