namespace Spindrift.Framework;

/// <summary>Knows where bundles are stored: in the build, among the downloads or in a store's asset pack.</summary>
public static partial class AssetBundleLocalStorage
{
    sealed class State
    {
        public string? PersistentFolder;
        public IReadOnlyList<string>? Included;

        /// <summary>Names of files that are known to exist.</summary>
        public readonly HashSet<string> Existing = [];

        public readonly Dictionary<string, IAssetPackRequest> Requests = [];
        public readonly HashSet<string> ReDownloadingPacks = [];
    }

    /// <summary>The folder of downloaded bundles, ending with a slash.</summary>
    public static string PersistentBundleFolder => Known.PersistentFolder ??= $"{PersistentDataPathProvider.persistentDataPath}/bundles/";

    /// <summary>The folder of bundles included in the build, ending with a slash.</summary>
    public static string StreaminBundleFolder => Path.Join(Game.Current.Devices.Machine.PackagedFolder, "bundles/");

    /// <summary>
    /// The bundles included in the build, from its settings. If these name none, all are, or only the start set if the rest can be
    /// downloaded.
    /// </summary>
    public static IReadOnlyList<string> IncludedBundles => Known.Included ??= Include(CustomBuildSettings.Instance);

    static State Known => Game.Shared<State>();

    static BundlesSources Sources => BundlesSources.Instance;

    public static string GetIncludedBundlePath(string bundleName) =>
        StreaminBundleFolder + GetIncludedBundleFileName(Sources.bundlesSources, bundleName);

    public static string GetIncludedBundleFileName(AssetBundlesMap map, string bundleName)
    {
        if (bundleName != CommonAssetBundleManager.MANIFEST_BUNDLE_NAME)
            return map.GetFirst(bundleName) is { hash.Length: > 0 } bundle ? bundle.fullName : bundleName;
        return map.GetFirst(AssetBundles.Utility.GetPlatformName()) is { crc.Length: > 0 } own ? $"{bundleName}_{own.crc}" : bundleName;
    }

    public static string GetDownloadedBundlePath(string bundleName) => PersistentBundleFolder + Sources.Get(bundleName).fullName;

    public static bool IsKnownBundle(string? bundleName) => Sources.HasBundle(bundleName);

    /// <summary>
    /// Whether the bundle can be opened without a download; a package exists if all its bundles do. False for unknown names.
    /// </summary>
    public static bool ExistsDownloadedBundle(string? name)
    {
        if (name is null || Sources.bundlesSources.GetFirst(name) is not { } listed) return false;
        if (Known.Existing.Contains(name)) return true;
        var exists = IncludedBundles.Contains(name) || (Sources.playAssetDelivery ? IsInAvailablePack(name)
            : listed.IsBundlePackage ? Array.TrueForAll(listed.packedBundles, ExistsDownloadedBundle)
            : File.Exists(GetDownloadedBundlePath(name)));
        if (exists) Known.Existing.Add(name);
        return exists;
    }

    /// <summary>Opens a stored bundle. The coroutine's last value is the bundle, or null.</summary>
    public static IEnumerator LoadBundle(string name)
    {
        Bundle? opened = null;
        yield return Load(name, bundle => opened = bundle);
        yield return opened;
    }

    /// <inheritdoc cref="LoadBundle"/>
    public static IEnumerator LoadBundleFromFile(string path)
    {
        var load = Bundle.OpenLater(path);
        yield return load;
        if (load.Fault != null) Log.Warning(load.Fault);
        yield return load.Asset;
    }

    /// <summary>Opens a stored bundle now; null if it is not stored.</summary>
    public static Bundle? LoadBundleSync(string name)
    {
        if (!ExistsDownloadedBundle(name)) return null;
        if (Sources.IsOfCodeAlone) return Bundle.WithoutFile(name);
        if (Locate(name, atOnce: true) is not { } place) return null;
        DebugConsole.Log($"AssetBundleLocalStorage: loading bundle {name} from {place.Path}");
        return Bundle.Open(place.Path, place.Offset, out var fault) ?? InPlaceOfDamaged(name, fault);
    }

    internal static IEnumerator Load(string name, Action<Bundle?> opened)
    {
        DebugConsole.Log($"AssetBundleLocalStorage: Loading bundle {name}");
        if (Sources.IsOfCodeAlone)
        {
            opened(Bundle.WithoutFile(name));
            yield break;
        }
        if (ComesInPack(name)) yield return WaitForPackOf(name);
        if (!IsKnownBundle(name) || Locate(name, atOnce: false) is not { } place) yield break;
        DebugConsole.Log($"AssetBundleLocalStorage: Loading bundle {name} from path {place.Path}");
        var load = Bundle.OpenLater(place.Path, place.Offset);
        yield return load;
        opened(load.Asset ?? InPlaceOfDamaged(name, load.Fault));
    }

    /// <summary>
    /// Reads a list that the build has stored beside the bundles under the name of its class. Null if it cannot be read or is incomplete.
    /// </summary>
    internal static T? ReadList<T>(Func<T, bool> isWhole) where T : class
    {
        var path = $"{StreaminBundleFolder}{typeof(T).Name}.json";
        try
        {
            if (RecordJson.Read<T>(File.ReadAllText(path)) is { } list && isWhole(list)) return list;
            Blame(path, $"{typeof(T).Name} is not whole");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Blame(path, $"{typeof(T).Name} cannot be read: {e.Message}");
        }
        return null;
    }

    /// <summary>Reports a damaged file of the installation, stored beside the bundles.</summary>
    internal static void Blame(string path, string? fault)
    {
        DebugConsole.Log(fault ?? $"{path} cannot be read", LogLevel.Warning);
        FileFaults.TellInstalled("bundles/" + Path.GetFileName(path));
    }

    static IReadOnlyList<string> Include(CustomBuildSettings build)
    {
        var downloads = Sources.playAssetDelivery || !build.offlineBuild && build.Servers.assetBundleServers.Length > 0;
        if (build.includedBundles.Length == 0) build.includedBundles = downloads ? Sources.startBundles : [.. Sources.BundleNames];
        return build.IncludedBundles;
    }

    static AssetLocation? Locate(string name, bool atOnce)
    {
        if (ComesInPack(name)) return LocateInPack(name, atOnce);
        return new AssetLocation(IncludedBundles.Contains(name) ? GetIncludedBundlePath(name) : GetDownloadedBundlePath(name));
    }

    /// <summary>
    /// Handles a damaged file: a download is deleted, so that it is fetched again. For a file of the build, at least the assets defined in
    /// code are returned.
    /// </summary>
    static Bundle? InPlaceOfDamaged(string name, string? fault)
    {
        if (IncludedBundles.Contains(name))
        {
            Blame(GetIncludedBundlePath(name), fault);
            return Bundle.WithoutFile(name);
        }
        Log.Warning(fault ?? $"The bundle {name} is damaged");
        WholeFile.Discard(GetDownloadedBundlePath(name));
        Known.Existing.Remove(name);
        Known.Existing.Remove(Sources.CarrierOf(name));
        return null;
    }
}
