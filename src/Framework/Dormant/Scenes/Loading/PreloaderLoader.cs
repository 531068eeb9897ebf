namespace Spindrift.Dormant;

/// <summary>
/// Starts a first scene that needs no features: sets the clock and the build mode, then loads the next scene from its bundle.
/// </summary>
public sealed class PreloaderLoader : Component
{
    /// <summary>Link to the next scene; its short name is the scene's name.</summary>
    public PathAndBundleNamePair sceneLink = new();

    protected override void Start()
    {
        DateTimeProvider.Load();
        DebugModel.Init(CustomBuildSettings.Instance.DebugModelSettings);
        Game.Devices.Window.StaysAwake = true;
        Run(CommonAssetBundleManager.LoadLevelAsync(sceneLink.assetBundleName, sceneLink.shortName));
    }
}
