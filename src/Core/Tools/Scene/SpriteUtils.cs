using System.Runtime.CompilerServices;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Makes sprites of pictures that were downloaded.</summary>
public static class SpriteUtils
{
    /// <summary>A sprite goes with its texture.</summary>
    sealed class Cache
    {
        public readonly ConditionalWeakTable<Texture, Sprite> Sprites = [];
    }

    /// <summary>
    /// The lower left part of a texture, up to a size, with the pivot in that corner. A texture has one such sprite: whoever asks
    /// again gets it, whatever the size.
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

    /// <summary>The sprites themselves live on.</summary>
    public static void ClearSpriteCache() => Game.Shared<Cache>().Sprites.Clear();
}
