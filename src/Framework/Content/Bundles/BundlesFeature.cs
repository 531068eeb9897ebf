namespace Spindrift.Framework;

/// <summary>The bundles: those that stay open are opened beside the rest of the start, and what the build lacks is fetched.</summary>
public sealed class BundlesFeature : Feature
{
    AssetBundleLoader? _lasting;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [(BundlesScene.Name, BundlesScene.Build)];

    public override void Declare(Scenes scenes)
    {
        // A level is loaded before its scene, and its pictures have to outlive the change.
        Resources.Register(ImmortalAssetBundlesCollection.ResourcePath, static () => new ImmortalAssetBundlesCollection
        {
            immortalBundles = [CommonAssetBundleManager.RESOURCE_BUNDLE_NAME, Bundled.Lobby, Bundled.InGame, Bundled.Ui],
        });
    }

    /// <summary>All at once, and in the variant that is there: a sharper one takes its place when a scene loads.</summary>
    public override void Preload()
    {
        var manager = Services.Add(CommonAssetBundleManager.Instance!);
        foreach (var name in ImmortalAssetBundlesCollection.Instance!.Enumerate()) manager.LoadBundle(name);
    }

    public override IEnumerator WarmUp()
    {
        while (!CommonAssetBundleManager.Instance!.Initialized) yield return null;
    }

    public override void AddTo(LoadingBlocks loading) => loading.Downloads.Add(new DownloadingLoadingStage());

    public override void Init()
    {
        _lasting = new AssetBundleLoader(ImmortalAssetBundlesCollection.Instance!.GetImmortalBundlesCopy(), waitForDownload: false);
        _lasting.Load(loadCallback: null, markBundlesAsImmortal: true);
    }

    public override IEnumerator Load()
    {
        while (!_lasting!.Completed) yield return null;
    }
}
