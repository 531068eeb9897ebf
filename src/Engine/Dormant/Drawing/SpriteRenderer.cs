using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>A picture in the world; on an object with a <see cref="Box"/> it fills the box. Sprite and colour may change at any time.</summary>
public sealed class SpriteRenderer : Drawable, IColored
{
    public Sprite? Sprite { get; set; }

    /// <summary>A tint that is multiplied with the picture's own colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The area that the picture covers, in the object's own coordinates: its pivot is the origin.</summary>
    public Rect Area
    {
        get
        {
            if (Object.Box is { } box) return box.Rect;
            if (Sprite.Live() is not { } sprite) return default;
            var size = sprite.Size / sprite.PixelsPerUnit;
            return new Rect(-sprite.Pivot.X * size.X, -sprite.Pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public override Rect WorldBounds => WorldAround(Area);

    protected internal override void Draw(Painter painter)
    {
        if (Sprite.Live() is { } sprite) painter.Picture(sprite, Area, Ink.Pack(Color, painter.Alpha));
    }
}
