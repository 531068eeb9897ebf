using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The background of windows and popups.</summary>
public sealed class PanelFace : Drawable
{
    // What lies behind a panel cannot be touched through it.
    public PanelFace() => TakesTouches = true;

    public float Radius = 44;

    public Paint Paint = new(Palette.PanelTop, Palette.PanelBottom);

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        Relief.Shadow(painter, area, Radius, 30, 60, 0.55f);
        Relief.Outline(painter, area, Radius, 6);
        Relief.Ground(painter, area, Radius, Paint);
    }
}
