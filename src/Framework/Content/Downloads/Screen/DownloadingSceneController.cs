namespace Spindrift.Framework;

/// <summary>Knows which bundle the player is waiting for.</summary>
public sealed class DownloadingSceneController : Singleton<DownloadingSceneController>
{
    /// <summary>The bundle that the player is waiting for; null if there is none.</summary>
    public string? currentBundle;

    /// <summary>Prevents the wait from ending, for a screen that still has something to show.</summary>
    public bool IsFinishLocked { get; set; }

    public bool Completed => string.IsNullOrEmpty(currentBundle)
        || !IsFinishLocked && AssetBundleDownloader.Instance?.NumOperationsUpTo(currentBundle) is 0 or null;

    /// <summary>Downloads a bundle now, regardless of the player's level.</summary>
    public void WaitFor(string bundle)
    {
        currentBundle = CommonAssetBundleManager.Instance!.VariantedName(bundle);
        AssetBundleDownloader.Instance!.ForceDownload(currentBundle);
    }
}
