namespace Spindrift.Dormant;

public sealed class AssetLoader : Component
{
    /// <summary>From what the game has built in. Null, with a warning, when it is not there.</summary>
    public object? LoadAsset(string assetPath)
    {
        var asset = Resources.Load<object>(assetPath);
        if (asset is null) Log.Warning($"asset {assetPath} not found!", this);
        return asset;
    }
}
