namespace Spindrift.Framework;

/// <summary>A picture in a bundle.</summary>
public sealed class ImageAssetReference : AssetReference, ISpriteSource
{
    public ImageAssetReference(EngineObject? asset = null) : base(asset) { }

    public ImageAssetReference(PathAndBundleNamePair? pathToAsset) : base(pathToAsset) { }

    /// <summary>Loaded on the spot, as <see cref="AssetReference.Asset"/> is.</summary>
    public Sprite? Sprite => SpriteOf(Asset);

    /// <summary>A texture gives the same sprite each time; what is no picture gives none.</summary>
    internal static Sprite? SpriteOf(object? asset) => asset as Sprite ?? UITools.CreateSprite(asset as Texture);
}
