namespace Spindrift.Framework;

/// <summary>
/// Downloads missing bundles while the player plays, one at a time in a fixed order. Each entry waits for its level unless it is forced. A
/// failed download is repeated every second, alternating between two servers.
/// </summary>
public sealed partial class AssetBundleDownloader : Singleton<AssetBundleDownloader>
{
    /// <summary>The download order; null for the one that the build has stored.</summary>
    public AssetBundleDownloadOrder? downloadOrder;

    public List<AssetBundleDownloadPauser> pausers = [];

    CommonAssetBundleManager _manager = null!;
    AssetBundleServer.CDN _preferredCdn;
    IDownloadOperation? _currentOperation;
    int _currentOperationIndex;
    bool _isPaused;

    /// <summary>The last bundle found missing. Screens ask every frame, and the answer changes only when a download ends.</summary>
    string? _seenMissing;

    public bool IsDownloading { get; private set; }

    /// <summary>The last entry that is downloaded regardless of levels; -1 if none is forced.</summary>
    public int DownloadForcedUpToIndex { get; private set; } = -1;

    public string? DownloadForcedUpTo => DownloadForcedUpToIndex < 0 ? null : Entries[DownloadForcedUpToIndex].bundleName;

    /// <summary>Whether both servers have failed to respond for the current entry.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>The bundle or package that is being downloaded.</summary>
    public string? CurrentBundle { get; private set; }

    /// <summary>Bytes downloaded of the current file; 0 for small files, which show no progress.</summary>
    public float CurrentOperationProgress => _currentOperation?.Progress ?? 0;

    /// <summary>Size of the current file in bytes; 0 until it is known.</summary>
    public float CurrentOperationTotal => _currentOperation?.Total ?? 0;

    public int CompletedOperations => IsDownloading ? _currentOperationIndex : Entries.Count;

    AssetBundleDownloadOrder Order =>
        downloadOrder ??= AssetBundleLocalStorage.ReadList<AssetBundleDownloadOrder>(static list => list.toDownload.Count > 0) ?? new();

    List<AssetBundleDownloadInfo> Entries => Order.toDownload;

    /// <summary>
    /// Downloads a bundle, and everything before it in the order, regardless of levels. A bundle in a package downloads the whole package.
    /// </summary>
    public void ForceDownload(string name)
    {
        var index = IndexOf(name, from: 0);
        DownloadForcedUpToIndex = Math.Max(DownloadForcedUpToIndex, index);
        DebugConsole.Log($"Forced bundle downloading: {name} (index {index})");
    }

    /// <summary>Pauses after the current download.</summary>
    public void Pause() => _isPaused = true;

    public void Resume() => _isPaused = false;

    public void SetPreferredCdn(AssetBundleServer.CDN cdn) => _preferredCdn = cdn;

    /// <summary>The number of downloads up to and including this bundle; 0 if it is stored or has had its turn.</summary>
    public int NumOperationsUpTo(string? bundleName)
    {
        if (string.IsNullOrEmpty(bundleName)) return 0;
        if (bundleName != _seenMissing && AssetBundleLocalStorage.ExistsDownloadedBundle(bundleName)) return 0;
        _seenMissing = bundleName;
        return IndexOf(bundleName, _currentOperationIndex) is >= 0 and var index ? index - _currentOperationIndex + 1 : 0;
    }

    /// <summary>Total bytes of all entries that still have to be downloaded, including those after this bundle.</summary>
    public long NumBytesUpTo(string? bundleName) => string.IsNullOrEmpty(bundleName) ? 0 : Entries.Skip(_currentOperationIndex)
        .Select(static entry => entry.bundleName).Where(IsMissing).Sum(static name => (long)BundlesSources.Instance.GetBundleSize(name));

    /// <summary>The last bundle that a level requires; the first entry of the order never counts.</summary>
    public string? GetBundleForHardLoadingOnLevel(int levelNumber) =>
        Entries.Skip(1).LastOrDefault(entry => entry.hardDownloadAt <= levelNumber)?.bundleName;

    protected override void Wake()
    {
        base.Wake();
        Object.OutlivesScenes = true;
        foreach (var pauser in pausers) pauser.Init(this);
        var (build, variant) = (CustomBuildSettings.Instance, AssetBundleChooser.Instance!.ChosenVariant);
        if (build.forceHDBundlesDownload && variant == AssetBundleChooser.HD) ForceDownload("ui.hd");
        if (build.forceMDBundlesDownload && variant == AssetBundleChooser.MD) ForceDownload("ui.md");
        _manager = CommonAssetBundleManager.Instance!;
        _manager.ActiveVariantChanged += OnVariantChanged;
        Restart();
    }

    protected override void Destroyed()
    {
        _manager.ActiveVariantChanged -= OnVariantChanged;
        base.Destroyed();
    }

    static bool IsMissing(string name) =>
        AssetBundleLocalStorage.IsKnownBundle(name) && !AssetBundleLocalStorage.ExistsDownloadedBundle(name);

    int IndexOf(string name, int from) => Order.GetIndexInOrder(BundlesSources.Instance.CarrierOf(name), from);

    void OnVariantChanged(string? before, string now) => Restart();
}
