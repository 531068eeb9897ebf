namespace Spindrift.Dormant;

/// <summary>The start of a first scene that needs no features: clock and build mode, then the next scene out of its bundle.</summary>
public sealed class PreloaderLoader : Component
{
    /// <summary>Its short name is that of the scene.</summary>
    public PathAndBundleNamePair sceneLink = new();

    protected override void Start()
    {
        DateTimeProvider.Load();
        DebugModel.Init(CustomBuildSettings.Instance.DebugModelSettings);
        Game.Devices.Window.StaysAwake = true;
        Run(CommonAssetBundleManager.LoadLevelAsync(sceneLink.assetBundleName, sceneLink.shortName));
    }
}
