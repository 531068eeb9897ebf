namespace Spindrift.Framework;

/// <summary>Starts the downloads, and waits for those that are forced. Does nothing in a build that includes everything.</summary>
public sealed class DownloadingLoadingStage : RoutineStage
{
    /// <summary>Seconds for which "no internet" is shown before the game starts with the pictures it has.</summary>
    const float NoticeSeconds = 5;

    DownloadingSceneView? _view;

    public override float Progress => _view.Live()?.Share ?? 0;

    protected override IEnumerator Steps()
    {
        if (BundlesSources.Instance.BundleNames.All(AssetBundleLocalStorage.IncludedBundles.Contains)) yield break;
        if (AssetBundleDownloader.Instance!.DownloadForcedUpTo is not { } bundle) yield break;
        var controller = DownloadingSceneController.Instance!;
        controller.WaitFor(bundle);
        if (controller.Completed) yield break;

        var shown = DownloadingSceneView.Build(out _view);
        Object.Add(shown);
        _view.Init();
        var canDoWithout = CommonAssetBundleManager.Instance!.ExistsCurrentOrIncludedBundle(bundle);
        while (!controller.Completed && !(canDoWithout && IsHopeless(_view))) yield return null;
        controller.currentBundle = null;
        shown.Destroy();
    }

    /// <summary>Whether to give up waiting. Missing servers are noticed at once, silent ones only by the time that passes.</summary>
    static bool IsHopeless(DownloadingSceneView view) =>
        AssetBundleDownloader.Instance!.IsCutOff || view.StillFor > DownloadingSceneView.HANG_TIME + NoticeSeconds;
}
