/*
 * LoadAsset waits for the asset's bytes, has a worker store them, and waits frame by frame for the
 * result. The callback gets null both when the asset does not load as bytes and when it cannot be
 * written.
 */
namespace Spindrift.Framework;

/// <summary>Copies a video from its bundle into a file.</summary>
public sealed class VideoLoader : Component
{
    public const string VIDEOS_FOLDER = "additionalVideos", VIDEO_FORMAT = ".mp4";

    /// <param name="assetLoaded">Called once, with the file's path or null.</param>
    public IEnumerator LoadAsset(string bundleName, string pathToVideoAsset, Action<string?> assetLoaded)
    {
        DebugConsole.Log("start load video");
        var link = new AssetReference(new PathAndBundleNamePair("", pathToVideoAsset, bundleName)) { TypeHint = typeof(byte[]) };
        yield return link.LoadAssetAsyncCoroutine();
        string? stored = null;
        if (link.IsLoaded && link.Asset is byte[] video)
        {
            // The folder and everything from the first dot are dropped: "clips/intro.v2.bytes" is
            // stored as "intro.mp4". Assets that share such a name share one file.
            var path = Path.Combine(PersistentDataPathProvider.persistentDataPath, VIDEOS_FOLDER, Film.NameOf(pathToVideoAsset));
            var isDone = false;
            // Null is a valid result, so a separate flag tells when the work is done.
            Game.MainThread.Work(() => Store(path + VIDEO_FORMAT, video), result => (stored, isDone) = (result, true));
            while (!isDone) yield return null;
        }
        assetLoaded(stored);
    }

    protected override void Start() => ComponentProvider.RegisterComponent(typeof(VideoLoader), this);

    static string? Store(string path, byte[] video)
    {
        try
        {
            // Only the length is compared; a file of equal size is kept without reading it.
            if (new FileInfo(path) is { Exists: true } file && file.Length == video.Length) return path;
            DebugConsole.Log($"Write video: {path}");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            WholeFile.Write(path, video);
            return path;
        }
        catch (Exception e)
        {
            // A failure becomes a null result, so that the waiting coroutine can still answer.
            Log.Error($"WriteFile error: {e.Message}");
            return null;
        }
    }
}
