namespace Spindrift.Framework;

/// <summary>Sets the downloads going, and waits for those that are forced. A build that includes everything passes at once.</summary>
public sealed class DownloadingLoadingStage : RoutineStage
{
    /// <summary>How long the player reads that there is no internet before the game starts with the pictures that it has.</summary>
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

    /// <summary>Servers that are gone say so at once; silent ones are only known by the time that passes.</summary>
    static bool IsHopeless(DownloadingSceneView view) =>
        AssetBundleDownloader.Instance!.IsCutOff || view.StillFor > DownloadingSceneView.HANG_TIME + NoticeSeconds;
}
