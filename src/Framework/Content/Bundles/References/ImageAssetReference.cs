namespace Spindrift.Framework;

/// <summary>A reference to a picture in a bundle.</summary>
public sealed class ImageAssetReference : AssetReference, ISpriteSource
{
    public ImageAssetReference(EngineObject? asset = null) : base(asset) { }

    public ImageAssetReference(PathAndBundleNamePair? pathToAsset) : base(pathToAsset) { }

    /// <summary>The picture, loaded synchronously like <see cref="AssetReference.Asset"/>.</summary>
    public Sprite? Sprite => SpriteOf(Asset);

    /// <summary>Converts an asset to a sprite, the same one each time for a texture. Null if it is not a picture.</summary>
    internal static Sprite? SpriteOf(object? asset) => asset as Sprite ?? UITools.CreateSprite(asset as Texture);
}
