using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A part of a texture. The sheet that every game ships has no texture object of its own: null stands for it.</summary>
public sealed class Sprite(Texture? texture, Rect uv, Vector2 size) : EngineObject
{
    public string Name { get; init; } = "";

    public Texture? Texture { get; } = texture;

    /// <summary>The part of the texture, 0 to 1, y counting down from its top: <see cref="Rect.Y"/> is the upper edge.</summary>
    public Rect Uv { get; } = uv;

    /// <summary>Size in canvas units.</summary>
    public Vector2 Size { get; } = size;

    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Canvas units that take one unit of the world.</summary>
    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>Width of the border that keeps its size when the sprite is stretched, in canvas units; 0 for plain ones.</summary>
    public float Border { get; init; }

    /// <summary>The whole of a texture.</summary>
    public static Sprite Whole(Texture texture) => Part(texture, new Rect(0, 0, texture.Width, texture.Height));

    /// <summary>A rectangle cut out of a texture, in pixels from its lower left corner. The pivot is in the middle.</summary>
    public static Sprite Part(Texture texture, Rect pixels) => Part(texture, pixels, new Vector2(0.5f));

    public static Sprite Part(Texture texture, Rect pixels, Vector2 pivot)
    {
        float width = texture.Width, height = texture.Height;
        var uv = new Rect(pixels.X / width, 1 - pixels.Top / height, pixels.Width / width, pixels.Height / height);
        return new Sprite(texture, uv, pixels.Size) { Pivot = pivot };
    }
}
