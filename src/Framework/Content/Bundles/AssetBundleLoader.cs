namespace Spindrift.Framework;

public interface IAssetBundleLoader
{
    void Load(Action? loadCallback, bool markBundlesAsImmortal);
}

/// <summary>Opens a set of bundles one after the other. Use each loader once.</summary>
/// <param name="waitForDownload">Whether to wait for bundles that are not stored, however long it takes, instead of skipping them.</param>
public sealed class AssetBundleLoader(IReadOnlyList<string> names, bool waitForDownload) : IAssetBundleLoader
{
    static readonly Wait s_sleepTime = Wait.RealSeconds(3);

    Action? _loadCallback;
    int _loaded;

    public bool Completed { get; private set; }

    /// <summary>Whether no bundle was skipped. Bundles that could not be opened count as loaded.</summary>
    public bool Loaded => _loaded == names.Count;

    /// <summary>Starts loading, which continues across scene changes.</summary>
    public void Load(Action? loadCallback, bool markBundlesAsImmortal)
    {
        _loadCallback = loadCallback;
        CoroutineRunner.ImmortalInstance?.Run(LoadRequestedBundles(markBundlesAsImmortal));
    }

    public IEnumerator LoadRequestedBundles(bool markBundlesAsImmortal)
    {
        if (CommonAssetBundleManager.Instance is not { } manager) yield break;
        foreach (var name in markBundlesAsImmortal ? names : []) manager.ForbidUnloadingOfBundle(name);
        DebugConsole.Log("AssetBundleLoader::LoadRequestedBundles");
        foreach (var name in names)
        {
            var wanted = manager.VariantedName(name);
            if (!manager.IsBundleLoaded(name) && !AssetBundleLocalStorage.ExistsDownloadedBundle(wanted))
            {
                if (!waitForDownload) continue;
                DebugConsole.Log($"AssetBundleLoader::Waiting for {wanted} to be downloaded");
                while (!AssetBundleLocalStorage.ExistsDownloadedBundle(wanted)) yield return s_sleepTime;
                DebugConsole.Log($"AssetBundleLoader::Bundle {wanted} is downloaded");
            }
            yield return manager.Opening(wanted);
            _loaded++;
        }
        DebugConsole.Log($"AssetBundleLoader::LoadRequestedBundles finished: {string.Join(" , ", names)}");
        Completed = true;
        _loadCallback?.Invoke();
    }
}
