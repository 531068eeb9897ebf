using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Soft light in the form of a rounded rectangle, over what lies behind it and a little beyond.</summary>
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
