/*
 * Streams one file from a URL into a temporary file beside the stored bundles, then checks its
 * hash and either moves it into place or unpacks it. Do drives all of this as a coroutine and
 * yields the outcome last, while Progress and Total read the live request. Dispose aborts an
 * unfinished request and clears the shared fields.
 */
namespace Spindrift.Framework;

/// <summary>Downloads a file from a content server. It counts as stored only after its CRC has been checked.</summary>
public sealed class NetworkRequestDownloadOperation(string name, string url) : IDownloadOperation
{
    /// <summary>Files smaller than this, in bytes, show no progress.</summary>
    public const int MIN_BUNDLE_SIZE = 128 * 1024;

    /// <summary>Seconds without new data after which a request is given up.</summary>
    public const float HANG_REQUEST_TIMEOUT = 10;

    WebTransfer? _request;
    DownloadHandlerFile? _handler;

    public float Total => _request is { BytesReceived: > 0 } request ? request.Length : 0;

    /// <summary>
    /// Total is 0 while there is no request, so the comparison returns before the request is read.
    /// A file of 100 KB (102400 &lt; 131072) reports 0 throughout.
    /// </summary>
    public float Progress => Total < MIN_BUNDLE_SIZE ? 0 : _request!.BytesReceived;

    public bool WasAnswered { get; private set; }

    public bool CanCancel => false;

    public IEnumerator Do()
    {
        var (listed, folder) = (BundlesSources.Instance.Get(name), AssetBundleLocalStorage.PersistentBundleFolder);
        var arrived = $"{folder}{listed.fullName}_tmp";
        // The locals keep handler and request available to Store even if Dispose clears the fields
        // meanwhile.
        var handler = _handler = new DownloadHandlerFile(arrived);
        var request = _request = new WebTransfer(url) { StallSeconds = HANG_REQUEST_TIMEOUT, Chunk = handler.ReceiveData };
        yield return request.Send();
        WasAnswered = request.AnswerHeaders != null;

        bool? isStored = null;
        // The result arrives through the callback, so null means "still working" and the loop
        // below polls it once per frame.
        Game.Current.MainThread.Work(Store, stored => isStored = stored);
        while (isStored is null) yield return null;
        yield return isStored;

        bool Store()
        {
            try
            {
                if (request.IsSuccess) handler.CompleteContent();
                // An empty hash is refused even if the listed one is empty too.
                if (handler.GetHash() is var crc && (crc == "" || crc != listed.crc)) return false;
                if (!listed.IsBundlePackage) File.Move(arrived, folder + listed.fullName, overwrite: true);
                else new AssetBundlePackagePacker().UnpackBundles(arrived, folder);
                return true;
            }
            catch (Exception e)
            {
                DownloadHandlerFile.Report(e);
                return false;
            }
            finally
            {
                handler.Cleanup();
                // After a move nothing is left here; a package or a refused download still is.
                WholeFile.Discard(arrived);
            }
        }
    }

    public void TryCancel() => throw new NotSupportedException("A download from a content server runs to its end");

    public void Dispose()
    {
        if (_request is { IsDone: false }) _request.Abort();
        _handler?.Cleanup();
        (_request, _handler) = (null, null);
    }
}
