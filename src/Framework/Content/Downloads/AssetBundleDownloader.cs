namespace Spindrift.Framework;

/// <summary>
/// Fetches the bundles that are not stored while the player plays, one at a time and in a fixed order. An entry waits for its level
/// unless somebody forces it. A failed download is tried again every second, on both servers in turn.
/// </summary>
public sealed partial class AssetBundleDownloader : Singleton<AssetBundleDownloader>
{
    /// <summary>Null: the one that the build has written.</summary>
    public AssetBundleDownloadOrder? downloadOrder;

    public List<AssetBundleDownloadPauser> pausers = [];

    CommonAssetBundleManager _manager = null!;
    AssetBundleServer.CDN _preferredCdn;
    IDownloadOperation? _currentOperation;
    int _currentOperationIndex;
    bool _isPaused;

    /// <summary>Screens ask in every frame, and the disk has nothing new to say until a download has ended.</summary>
    string? _seenMissing;

    public bool IsDownloading { get; private set; }

    /// <summary>Entries up to this one wait for nothing; -1 while none is forced.</summary>
    public int DownloadForcedUpToIndex { get; private set; } = -1;

    public string? DownloadForcedUpTo => DownloadForcedUpToIndex < 0 ? null : Entries[DownloadForcedUpToIndex].bundleName;

    /// <summary>Both servers have been tried for the entry in hand, and neither has answered.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>The bundle or package that is on its way.</summary>
    public string? CurrentBundle { get; private set; }

    /// <summary>In bytes; 0 for a file too small to show.</summary>
    public float CurrentOperationProgress => _currentOperation?.Progress ?? 0;

    /// <summary>In bytes; 0 until it is known.</summary>
    public float CurrentOperationTotal => _currentOperation?.Total ?? 0;

    public int CompletedOperations => IsDownloading ? _currentOperationIndex : Entries.Count;

    AssetBundleDownloadOrder Order =>
        downloadOrder ??= AssetBundleLocalStorage.ReadList<AssetBundleDownloadOrder>(static list => list.toDownload.Count > 0) ?? new();

    List<AssetBundleDownloadInfo> Entries => Order.toDownload;

    /// <summary>It and all before it. A bundle that travels in a package stands for that.</summary>
    public void ForceDownload(string name)
    {
        var index = IndexOf(name, from: 0);
        DownloadForcedUpToIndex = Math.Max(DownloadForcedUpToIndex, index);
        DebugConsole.Log($"Forced bundle downloading: {name} (index {index})");
    }

    /// <summary>After the download that is under way.</summary>
    public void Pause() => _isPaused = true;

    public void Resume() => _isPaused = false;

    public void SetPreferredCdn(AssetBundleServer.CDN cdn) => _preferredCdn = cdn;

    /// <summary>Counting the entry in hand and its own; 0 when it is stored, or when its turn is over.</summary>
    public int NumOperationsUpTo(string? bundleName)
    {
        if (string.IsNullOrEmpty(bundleName)) return 0;
        if (bundleName != _seenMissing && AssetBundleLocalStorage.ExistsDownloadedBundle(bundleName)) return 0;
        _seenMissing = bundleName;
        return IndexOf(bundleName, _currentOperationIndex) is >= 0 and var index ? index - _currentOperationIndex + 1 : 0;
    }

    /// <summary>Of all entries that are still to come and not stored, also of those behind it.</summary>
    public long NumBytesUpTo(string? bundleName) => string.IsNullOrEmpty(bundleName) ? 0 : Entries.Skip(_currentOperationIndex)
        .Select(static entry => entry.bundleName).Where(IsMissing).Sum(static name => (long)BundlesSources.Instance.GetBundleSize(name));

    /// <summary>The last entry that this level cannot do without; the first entry never counts.</summary>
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
