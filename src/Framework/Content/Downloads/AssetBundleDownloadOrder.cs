namespace Spindrift.Framework;

/// <summary>Lists which bundles are downloaded, in which order and from which level on.</summary>
public sealed class AssetBundleDownloadOrder : SettingsAsset
{
    public List<AssetBundleDownloadInfo> toDownload = [];

    /// <summary>The position of a bundle in any variant; -1 if it is not listed.</summary>
    public int GetIndexInOrder(string? name, int from = 0)
    {
        var wanted = CommonAssetBundleManager.StripVariantName(name);
        for (var i = from; i < toDownload.Count; i++)
            if (CommonAssetBundleManager.StripVariantName(toDownload[i].bundleName) == wanted) return i;
        return -1;
    }
}

public sealed class AssetBundleDownloadInfo
{
    /// <summary>The bundle's name. If it names a variant, the active one is downloaded instead.</summary>
    public string bundleName = "";

    /// <summary>The download starts once the player's level is above this.</summary>
    public int softDownloadAt;

    /// <summary>The level that cannot start without this bundle.</summary>
    public int hardDownloadAt;
}
