using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A small raised disc with a "!" or a number, or a much smaller one without.</summary>
public sealed class BadgeFace : PartFace
{
    public Tones Tones = Tones.Damage;

    public bool IsDot;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        if (IsDot) area = area.Grown(-0.26f * area.Height);
        var radius = area.Height / 2;
        Relief.Outline(painter, area, radius, 5);
        Relief.Face(painter, area, radius, Tones.Paint(), Tones.Edge, 2);
    }
}
