using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Soft light in the shape of a rounded rectangle, which reaches a little beyond its box.</summary>
public sealed class GlowFace : Drawable
{
    public Color Color = Palette.White;

    public float Radius = 1000, Blur = 30;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        painter.Shadow(area, MathF.Min(Radius, area.Height / 2), Blur, Paint.Light(Color));
    }
}
