namespace Spindrift.Framework;

/// <summary>Knows the bundle that the player is waiting for.</summary>
public sealed class DownloadingSceneController : Singleton<DownloadingSceneController>
{
    /// <summary>Null: none.</summary>
    public string? currentBundle;

    /// <summary>Keeps the wait from ending, for somebody who has still to show something.</summary>
    public bool IsFinishLocked { get; set; }

    public bool Completed => string.IsNullOrEmpty(currentBundle)
        || !IsFinishLocked && AssetBundleDownloader.Instance?.NumOperationsUpTo(currentBundle) is 0 or null;

    /// <summary>It is fetched now, whatever the player's level.</summary>
    public void WaitFor(string bundle)
    {
        currentBundle = CommonAssetBundleManager.Instance!.VariantedName(bundle);
        AssetBundleDownloader.Instance!.ForceDownload(currentBundle);
    }
}
