using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A small raised plate that is no button: a level, a rank, a price.</summary>
public sealed class PlateFace : Drawable
{
    public Tones Tones = Tones.Second;

    public float Radius = 1000, Lip, Outline = 5;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var radius = MathF.Min(Radius, area.Height / 2);
        var body = area with { Y = area.Y - Lip, Height = area.Height + Lip };
        if (Outline > 0) Relief.Outline(painter, body, radius, Outline);
        if (Lip > 0) painter.Round(body, radius, Tones.Lip);
        Relief.Face(painter, area, radius, Tones.Paint(), Tones.Edge);
    }
}
