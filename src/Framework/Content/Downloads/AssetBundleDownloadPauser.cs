namespace Spindrift.Framework;

/// <summary>Pauses the downloads while any of its coroutines runs. Forced downloads ignore it.</summary>
public class AssetBundleDownloadPauser : Component
{
    protected AssetBundleDownloader? downloader { get; private set; }

    public void Init(AssetBundleDownloader downloader) => this.downloader = downloader;

    public virtual IEnumerator PauseBeforeStart()
    {
        yield break;
    }

    public virtual IEnumerator PauseInProcess(int index, AssetBundleDownloadInfo info)
    {
        yield break;
    }
}
