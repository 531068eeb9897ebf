using System.Runtime.CompilerServices;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Makes sprites from downloaded pictures.</summary>
public static class SpriteUtils
{
    /// <summary>The sprite of each texture, kept as long as the texture exists.</summary>
    sealed class Cache
    {
        public readonly ConditionalWeakTable<Texture, Sprite> Sprites = [];
    }

    /// <summary>
    /// A sprite of the lower left part of a texture, with the pivot in that corner. Each texture
    /// has only one such sprite: later calls return it whatever size they ask for.
    /// </summary>
    public static Sprite? CreateSprite(Texture? texture, int width, int height)
    {
        if (!Life.Alive(texture)) return null;
        var sprites = Game.Shared<Cache>().Sprites;
        if (sprites.TryGetValue(texture, out var known) && Life.Alive(known)) return known;
        var sprite = Sprite.Part(texture, new Rect(0, 0, Math.Min(texture.Width, width), Math.Min(texture.Height, height)), default);
        sprites.AddOrUpdate(texture, sprite);
        return sprite;
    }

    /// <summary>Forgets the sprites without destroying them.</summary>
    public static void ClearSpriteCache() => Game.Shared<Cache>().Sprites.Clear();
}
