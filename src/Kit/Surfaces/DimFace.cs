using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Darkens everything behind a window and blocks touches there.</summary>
public sealed class DimFace : Drawable
{
    public Color Color = Palette.Dim;

    public DimFace() => TakesTouches = true;

    // Larger than its box, so that no edge shows when the window is shaken or tilted.
    protected override void Draw(Painter painter) => painter.Fill(Object.Box!.Rect.Grown(60), Color);
}
