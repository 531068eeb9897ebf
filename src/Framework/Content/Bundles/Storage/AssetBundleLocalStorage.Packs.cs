/*
 * Finds bundles in asset packs, which are requested by name and whose requests are kept in the
 * shared state. An asynchronous load first waits in WaitForPackOf and then calls LocateInPack; a
 * synchronous one calls LocateInPack without waiting. A bundle that travels in a package is
 * unpacked into the downloads folder when it is first located.
 */
namespace Spindrift.Framework;

/// <summary>Bundles delivered by a store in asset packs.</summary>
public static partial class AssetBundleLocalStorage
{
    const string NoLocation = "GetAssetLocation returned null. Will try to re-download pack";

    /// <summary>The request for an asset pack. The first call starts the download.</summary>
    public static IAssetPackRequest GetPackRequest(string packName, bool renewFailed)
    {
        var requests = Known.Requests;
        // A known request is reused in whatever state it is. Only a failed one is replaced, and
        // only if the caller asks for that.
        if (requests.TryGetValue(packName, out var known) && !(renewFailed && known.Status == AssetDeliveryStatus.Failed)) return known;
        DebugConsole.Log($"AssetBundleLocalStorage::GetPackRequest, getting new request for pack {packName}");
        return requests[packName] = Resolver.Need<IAssetPackDelivery>().RetrieveAssetPackAsync(packName);
    }

    public static IEnumerator ReDownloadPack(string packName)
    {
        var running = Known.ReDownloadingPacks;
        // A second call for the same pack ends at once; it does not wait for the first.
        if (!running.Add(packName)) yield break;
        try
        {
            var removal = Resolver.Need<IAssetPackDelivery>().RemoveAssetPack(packName);
            while (!removal.IsDone) yield return null;
            var request = GetPackRequest(packName, renewFailed: true);
            while (!request.IsDone) yield return null;
        }
        finally
        {
            // Runs even if a step above throws; otherwise the pack could not be downloaded again
            // in this session.
            running.Remove(packName);
        }
    }

    /// <summary>
    /// Bundles inside the build are read from there even when packs are in use.
    /// </summary>
    static bool ComesInPack(string name) => Sources.playAssetDelivery && !IncludedBundles.Contains(name);

    /// <summary>
    /// Packs list carriers, so a bundle's own name is mapped to its carrier first.
    /// </summary>
    static string? PackOf(string name) => Sources.bundlesPacks.GetPackForBundle(Sources.CarrierOf(name));

    static bool IsInAvailablePack(string name)
    {
        // Asking has an effect: the first question starts the pack's download, and the answer is
        // false until the pack is available.
        if (PackOf(name) is { } pack) return GetPackRequest(pack, renewFailed: false).Status == AssetDeliveryStatus.Available;
        DebugConsole.Log($"AssetBundleLocalStorage: unable to get pack for bundle {Sources.CarrierOf(name)}");
        return false;
    }

    /// <summary>
    /// Reports no result: the wait also ends on failure or without a pack, and LocateInPack then
    /// checks the status.
    /// </summary>
    static IEnumerator WaitForPackOf(string name)
    {
        if (PackOf(name) is not { } pack) yield break;
        DebugConsole.Log($"AssetBundleLocalStorage: Loading pack {pack}");
        var request = GetPackRequest(pack, renewFailed: false);
        while (!request.IsDone) yield return null;
    }

    /// <summary>
    /// Returns null after logging the reason. The flag atOnce changes only the wording of the
    /// messages.
    /// </summary>
    static AssetLocation? LocateInPack(string name, bool atOnce)
    {
        if (PackOf(name) is not { } pack) return Fail($"unable to get pack for bundle {name}");
        var request = GetPackRequest(pack, renewFailed: false);
        var failed = atOnce ? $"sync loading of bundle {name} failed because" : $"Failed to load pack {pack}";
        if (request.Status != AssetDeliveryStatus.Available)
            return Fail($"{failed} {(atOnce ? $"pack status is {request.Status}" : request.Error)}");
        if (request.GetAssetLocation(Sources.CarrierOf(name)) is not { } place)
        {
            // The new download runs in the background while this call fails; a later call may
            // succeed.
            CoroutineRunner.ImmortalInstance?.Run(ReDownloadPack(pack));
            return Fail($"{failed} {NoLocation}");
        }
        // Without a package, the pack holds the bundle itself and place is final. Otherwise place
        // is where the package lies.
        if (Sources.GetPackageName(name) is not { } package) return place;

        var path = GetDownloadedBundlePath(name);
        try
        {
            // Unpacks the whole package before returning, so its other bundles are found as files
            // later. An existing file counts as complete, since the packer gives the final name
            // last.
            if (!File.Exists(path)) new AssetBundlePackagePacker().UnpackBundles(place, PersistentBundleFolder, package);
            return new AssetLocation(path);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // A damaged package or a failed write ends as null like the other failures, so callers
            // need not catch these exceptions.
            return Fail($"{failed} {e.Message}");
        }

        static AssetLocation? Fail(string why)
        {
            DebugConsole.Log($"AssetBundleLocalStorage: {why}");
            return null;
        }
    }
}
