namespace Spindrift.Dormant;

/// <summary>Shows a scene tree from a bundle while the component is enabled.</summary>
public sealed class DynamicSceneNodeFromAssetBundle : Component
{
    public AssetReference asset = new();

    /// <summary>The parent of the tree; null for the component's own object.</summary>
    public SceneObject? spawnParent;

    SceneObject? _loadedObject;
    Routine? _loading;

    protected override void Enable() => _loading = Run(LoadAndSpawn());

    protected override void Disable()
    {
        _loading?.Stop();
        _loadedObject?.Destroy();
        _loadedObject = null;
    }

    IEnumerator LoadAndSpawn()
    {
        if (!asset.IsLoaded) yield return asset.LoadAssetAsyncCoroutine();
        if (asset.IsLoaded && asset.Instantiate() is { } tree) (spawnParent.Live() ?? Object).Add(_loadedObject = tree);
    }
}
