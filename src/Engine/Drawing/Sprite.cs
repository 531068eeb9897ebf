using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A part of a texture; a null texture stands for the game's sheet.</summary>
public sealed class Sprite(Texture? texture, Rect uv, Vector2 size) : EngineObject
{
    public string Name { get; init; } = "";

    public Texture? Texture { get; } = texture;

    /// <summary>The part of the texture, from 0 to 1, with y counting down from the top: <see cref="Rect.Y"/> is the upper edge.</summary>
    public Rect Uv { get; } = uv;

    /// <summary>Size in canvas units.</summary>
    public Vector2 Size { get; } = size;

    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Canvas units per world unit.</summary>
    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>Width in canvas units of the border that is not stretched with the sprite; 0 for none.</summary>
    public float Border { get; init; }

    /// <summary>A sprite of a whole texture.</summary>
    public static Sprite Whole(Texture texture) => Part(texture, new Rect(0, 0, texture.Width, texture.Height));

    /// <summary>A sprite of a rectangle of a texture, in pixels from its lower left corner. The pivot is in the middle.</summary>
    public static Sprite Part(Texture texture, Rect pixels) => Part(texture, pixels, new Vector2(0.5f));

    public static Sprite Part(Texture texture, Rect pixels, Vector2 pivot)
    {
        float width = texture.Width, height = texture.Height;
        var uv = new Rect(pixels.X / width, 1 - pixels.Top / height, pixels.Width / width, pixels.Height / height);
        return new Sprite(texture, uv, pixels.Size) { Pivot = pivot };
    }
}
