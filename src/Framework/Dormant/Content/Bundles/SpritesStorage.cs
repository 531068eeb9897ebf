namespace Spindrift.Dormant;

/// <summary>Pictures by short name. A texture comes as a sprite over all of it.</summary>
public class SpritesStorage : AssetsStorage
{
    public IEnumerable<Sprite?> Sprites => Enumerable.Range(0, Length).Select(Sprite);

    public virtual Sprite? Sprite(string? spriteName) => ImageAssetReference.SpriteOf(this[spriteName]);

    public Sprite? Sprite(int index) => Sprite(assetNames[index]);
}

/// <summary>Hands out only what is a sprite already.</summary>
public sealed class RealSpritesStorage : SpritesStorage
{
    public override Sprite? Sprite(string? spriteName) => this[spriteName] as Sprite;
}
