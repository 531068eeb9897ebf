using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A small raised disc with a "!" or a number.</summary>
public sealed class BadgeFace : Drawable
{
    public Tones Tones = Tones.Damage;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var radius = area.Height / 2;
        Relief.Outline(painter, area, radius, 5);
        Relief.Face(painter, area, radius, Tones.Paint(), Tones.Edge, 2);
    }
}
