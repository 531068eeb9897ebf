namespace Spindrift.Framework;

/// <summary>Holds the downloads back for as long as one of its routines runs. Forced downloads do not ask it.</summary>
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
