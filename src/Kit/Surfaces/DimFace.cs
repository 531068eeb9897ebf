using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Darkens everything behind a window and keeps touches from it.</summary>
public sealed class DimFace : Drawable
{
    public Color Color = Palette.Dim;

    public DimFace() => TakesTouches = true;

    // Larger than its box, so that a shaken or tilted window never shows an edge.
    protected override void Draw(Painter painter) => painter.Fill(Object.Box!.Rect.Grown(60), Color);
}
