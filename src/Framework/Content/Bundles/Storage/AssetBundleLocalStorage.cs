namespace Spindrift.Framework;

/// <summary>Knows where bundles lie: inside the build, among the downloads, or in an asset pack of a store.</summary>
public static partial class AssetBundleLocalStorage
{
    sealed class State
    {
        public string? PersistentFolder;
        public IReadOnlyList<string>? Included;

        /// <summary>Those that were seen to be there.</summary>
        public readonly HashSet<string> Existing = [];

        public readonly Dictionary<string, IAssetPackRequest> Requests = [];
        public readonly HashSet<string> ReDownloadingPacks = [];
    }

    /// <summary>Of the downloads. It ends with a slash.</summary>
    public static string PersistentBundleFolder => Known.PersistentFolder ??= $"{PersistentDataPathProvider.persistentDataPath}/bundles/";

    /// <summary>Of those inside the build. It ends with a slash.</summary>
    public static string StreaminBundleFolder => Path.Join(Game.Current.Devices.Machine.PackagedFolder, "bundles/");

    /// <summary>Those of the build's settings. Settings that name none get all, or the start set when the rest can be downloaded.</summary>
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

    /// <summary>It can be opened without a download; a package is there when all in it are. False for a name that is not listed.</summary>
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

    /// <summary>Its last value is the open bundle, or null.</summary>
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

    /// <summary>Null when it is not stored.</summary>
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
    /// A list that the build has put beside the bundles, under the name of its class. Null when it cannot be read or is not whole.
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

    /// <summary>For a file beside the bundles of the build.</summary>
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

    /// <summary>A damaged download goes, so that it is fetched again. A file of the build cannot be; its code at least is there.</summary>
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
