/*
 * Fetches the store's asset pack for one bundle, as a coroutine that the downloader's queue runs.
 * Do looks up the pack, asks for its size, then starts the request and polls it, asking the player
 * when it waits for Wi-Fi. The bool that it yields last is the outcome the queue reads. The queue
 * creates a new object for each attempt, so no state carries over.
 */
namespace Spindrift.Framework;

/// <summary>Downloads the asset pack that contains a bundle from the store.</summary>
public sealed class AssetPackDownloadOperation(string bundleName) : IDownloadOperation
{
    IAssetPackRequest? _request;

    public float Total { get; private set; }

    /// <summary>
    /// The finished fraction in bytes: 0.25 of a pack of 8,000,000 gives 2,000,000. It is 0 until
    /// the request exists.
    /// </summary>
    public float Progress => (_request?.DownloadProgress ?? 0) * Total;

    public bool WasAnswered { get; private set; }

    public bool CanCancel => true;

    public IEnumerator Do()
    {
        var store = Resolver.Need<IAssetPackDelivery>();
        if (BundlesSources.Instance.bundlesPacks.GetPackForBundle(bundleName) is not { } pack)
        {
            // Counts as an answer, so that the queue passes over this entry after failing on both
            // server turns. Without it, the queue would retry endlessly.
            WasAnswered = true;
            yield return End(false, $"Failed to find pack for bundle {bundleName}");
            yield break;
        }
        var which = $"{pack} for bundle {bundleName}";
        if (store.IsDownloaded(pack))
        {
            yield return End(true, $"Pack {which} already downloaded ");
            yield break;
        }

        DebugConsole.Log($"Downloading pack {which}");
        var size = store.GetDownloadSize(pack);
        while (!size.IsDone) yield return null;
        if (size.Error != null)
        {
            yield return End(false, $"Failed to get size of pack {which}");
            yield break;
        }
        (Total, WasAnswered) = (size.Result, true);
        DebugConsole.Log($"Got size for pack {which} size: {size.Result}");

        _request = AssetBundleLocalStorage.GetPackRequest(pack, renewFailed: true);
        while (!_request.IsDone)
        {
            if (_request.Status == AssetDeliveryStatus.WaitingForWifi)
            {
                var question = store.ShowCellularDataConfirmation();
                while (!question.IsDone) yield return null;
                // An error, or any reply but Accepted, ends this attempt as failed.
                if (question is not { Error: null, Result: ConfirmationDialogResult.Accepted })
                {
                    yield return false;
                    yield break;
                }
                while (_request.Status == AssetDeliveryStatus.WaitingForWifi) yield return null;
            }
            yield return null;
        }
        if (_request.Error != null) yield return End(false, $"Failed to retrieve pack {pack}: {_request.Error}");
        else if (ValidatePack(pack, _request)) yield return End(true, $"Downloaded pack {which}");
        else yield return End(false, $"Pack {pack}: validation failed");
    }

    public void TryCancel() => _request?.AttemptCancel();

    public void Dispose() { }

    /// <summary>
    /// Checks all bundles that the configuration assigns to the pack, not just the requested one: a
    /// single bundle without a location fails the whole pack.
    /// </summary>
    static bool ValidatePack(string pack, IAssetPackRequest request)
    {
        var failed = $"AssetPackDownloadOperation: Pack validation failed. Failed to load pack {pack}";
        if (request.Status != AssetDeliveryStatus.Available) return End(false, $"{failed} {request.Error}");
        var missing = BundlesSources.Instance.bundlesPacks.packs
            .FirstOrDefault(item => item.packName == pack && request.GetAssetLocation(item.assetBundleName) is null);
        return missing is null || End(false, $"{failed} GetAssetLocation returned null for {missing.assetBundleName}");
    }

    static bool End(bool isStored, string message)
    {
        DebugConsole.Log(message);
        return isStored;
    }
}
