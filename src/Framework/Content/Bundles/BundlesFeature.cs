namespace Spindrift.Framework;

/// <summary>Opens the permanent bundles during the start, and downloads those that the build lacks.</summary>
public sealed class BundlesFeature : Feature
{
    AssetBundleLoader? _lasting;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [(BundlesScene.Name, BundlesScene.Build)];

    public override void Declare(Scenes scenes)
    {
        // A level loads before its scene, and its pictures must survive the scene change.
        Resources.Register(ImmortalAssetBundlesCollection.ResourcePath, static () => new ImmortalAssetBundlesCollection
        {
            immortalBundles = [CommonAssetBundleManager.RESOURCE_BUNDLE_NAME, Bundled.Lobby, Bundled.InGame, Bundled.Ui],
        });
    }

    /// <summary>Opens all permanent bundles at once, in the stored variant. A better one replaces it when a scene loads.</summary>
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
