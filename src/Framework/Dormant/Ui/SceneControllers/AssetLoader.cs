namespace Spindrift.Dormant;

public sealed class AssetLoader : Component
{
    /// <summary>Loads an asset built into the game. Null, with a warning, if it is missing.</summary>
    public object? LoadAsset(string assetPath)
    {
        var asset = Resources.Load<object>(assetPath);
        if (asset is null) Log.Warning($"asset {assetPath} not found!", this);
        return asset;
    }
}
