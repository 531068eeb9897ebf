namespace Spindrift.Dormant;

/// <summary>Sprites by short name. A texture is returned as a sprite that covers all of it.</summary>
public class SpritesStorage : AssetsStorage
{
    public IEnumerable<Sprite?> Sprites => Enumerable.Range(0, Length).Select(Sprite);

    public virtual Sprite? Sprite(string? spriteName) => ImageAssetReference.SpriteOf(this[spriteName]);

    public Sprite? Sprite(int index) => Sprite(assetNames[index]);
}

/// <summary>Returns only assets that are already sprites.</summary>
public sealed class RealSpritesStorage : SpritesStorage
{
    public override Sprite? Sprite(string? spriteName) => this[spriteName] as Sprite;
}
