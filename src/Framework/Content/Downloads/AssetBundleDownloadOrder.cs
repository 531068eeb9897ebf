namespace Spindrift.Framework;

/// <summary>What is fetched, in which order and from which level on.</summary>
public sealed class AssetBundleDownloadOrder : SettingsAsset
{
    public List<AssetBundleDownloadInfo> toDownload = [];

    /// <summary>In whichever variant; -1 for a name that is not in it.</summary>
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
    /// <summary>A variant stands for the active one.</summary>
    public string bundleName = "";

    /// <summary>It is fetched once the player's level is above this.</summary>
    public int softDownloadAt;

    /// <summary>The level that cannot do without it.</summary>
    public int hardDownloadAt;
}
