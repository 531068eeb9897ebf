namespace Spindrift.Framework;

/// <summary>Goes through the download order, entry by entry.</summary>
public sealed partial class AssetBundleDownloader
{
    public const int RETRIES_BEFORE_SECONDARY = 2;

    /// <summary>Real seconds until files that were missing on the servers are requested again. It doubles each time.</summary>
    const float FirstRest = 60;

    static readonly Wait s_beforeRetry = Wait.RealSeconds(1);

    Routine? _resting;
    float _rest = FirstRest;
    int _attempts;
    bool _shouldRestart, _useSecondary, _hasPassedOver;

    /// <summary>Starts again at the first entry. A download that cannot be cancelled finishes first.</summary>
    public void Restart()
    {
        _shouldRestart = true;
        _resting?.Stop();
        if (!IsDownloading) Run(LoadAndCacheBundles());
        else if (_currentOperation is { CanCancel: true }) _currentOperation.TryCancel();
    }

    IEnumerator LoadAndCacheBundles()
    {
        (IsDownloading, _currentOperationIndex) = (true, 0);
        try
        {
            yield return null;
            foreach (var pauser in DownloadForcedUpToIndex > 0 ? [] : pausers) yield return pauser.PauseBeforeStart();
            while (_shouldRestart)
            {
                (_shouldRestart, _useSecondary, _hasPassedOver, _attempts) = (false, false, false, 0);
                for (var i = 0; i < Entries.Count && !_shouldRestart; i++)
                {
                    yield return Handle(_currentOperationIndex = i);
                    IsCutOff = false;
                }
            }
        }
        finally
        {
            (IsDownloading, _currentOperationIndex) = (false, Entries.Count);
        }
        RemoveUnusedBundles();
        if (_hasPassedOver) _resting = Run(Rest());
    }

    /// <summary>
    /// Downloads one entry. While no server responds, it keeps trying. If a server responds with an error and the other one does no better,
    /// the next entries come first.
    /// </summary>
    IEnumerator Handle(int index)
    {
        bool isRefused = false, triedPrimary = false, triedSecondary = false;
        while (true)
        {
            yield return PauseDownloadIfNeeded(index, Entries[index]);
            if (_shouldRestart) yield break;
            var name = _manager.VariantedName(Entries[index].bundleName);
            if (!IsMissing(name) || NextOperation(name) is not { } operation)
            {
                _attempts = 0;
                yield break;
            }

            var download = new CoroutineWithData(this, Download(name, operation));
            yield return download.coroutine;
            if (download.ex != null) Log.Exception(download.ex, this);
            if (download.result is true)
            {
                QueueSwaps(name);
                yield break;
            }
            if (_shouldRestart) yield break;

            (isRefused, triedPrimary, triedSecondary) =
                (isRefused || operation.WasAnswered, triedPrimary || !_useSecondary, triedSecondary || _useSecondary);
            if (isRefused && triedPrimary && triedSecondary) break;
            IsCutOff = triedPrimary && triedSecondary;
            yield return s_beforeRetry;
        }
        DebugConsole.Log($"AssetBundleDownloader: {Entries[index].bundleName} cannot be had for now");
        _hasPassedOver = true;
    }

    IEnumerator Download(string name, IDownloadOperation operation)
    {
        (CurrentBundle, _currentOperation) = (name, operation);
        try
        {
            yield return operation.Do();
        }
        finally
        {
            (CurrentBundle, _currentOperation, _seenMissing) = (null, null, null);
            operation.Dispose();
        }
    }

    /// <summary>The next attempt to download a file; null if there is no source.</summary>
    IDownloadOperation? NextOperation(string name)
    {
        if (++_attempts > RETRIES_BEFORE_SECONDARY) (_attempts, _useSecondary) = (0, !_useSecondary);
        DebugConsole.Log($"AssetBundleDownloader: will download {name} secondary: {_useSecondary}");
        if (BundlesSources.Instance.playAssetDelivery) return new AssetPackDownloadOperation(name);
        return GetBundleUrl(name, _useSecondary) is { } url ? new NetworkRequestDownloadOperation(name, url) : null;
    }

    string? GetBundleUrl(string name, bool secondary)
    {
        var servers = CustomBuildSettings.Instance.GetAssetBundleServerUrls(_preferredCdn);
        if (servers.Count == 0) return null;
        var server = secondary && servers is [_, { Length: > 0 } second, ..] ? second : servers[0];
        return $"{server}/{BundlesSources.Instance.GetBundleSource(name)}";
    }

    /// <summary>Waits for the level of this entry. A restart ends the wait, since earlier entries may not have to wait.</summary>
    IEnumerator PauseDownloadIfNeeded(int index, AssetBundleDownloadInfo info)
    {
        if (IsUrgent()) yield break;
        foreach (var pauser in pausers) yield return pauser.PauseInProcess(index, info);
        while (!IsUrgent() && (_isPaused || !IsReached())) yield return null;

        bool IsUrgent() => index <= DownloadForcedUpToIndex || _shouldRestart;

        bool IsReached() => D.I<ILevelManager>() is { IsLoaded: true } levels && levels.GetUserLevel() > info.softDownloadAt;
    }

    void QueueSwaps(string name)
    {
        if (!_manager.IsBundleVarianted(name)) return;
        foreach (var bundle in _manager.IsBundlePackage(name) ? _manager.GetPackedBundlesNames(name) : [name])
            _manager.AddSwapOperation(new AssetBundleSwapOperation(bundle));
    }

    IEnumerator Rest()
    {
        yield return Wait.RealSeconds(_rest);
        (_resting, _rest) = (null, _rest * 2);
        Restart();
    }

    /// <summary>Deletes bundles of earlier builds and the remains of interrupted downloads.</summary>
    static void RemoveUnusedBundles()
    {
        var (folder, wanted) = (CommonAssetBundleManager.PersistentBundleFolder, BundlesSources.Instance.bundlesSources.FullNamesSet);
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
            if (!wanted.Contains(Path.GetFileName(file))) WholeFile.Discard(file);
    }
}
