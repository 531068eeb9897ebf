using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A row of small blocks, some of them lit, for the steps to the next milestone.</summary>
public sealed class BlocksFace : Drawable
{
    public int Count = 10, Lit;

    public Color Bright = Palette.Lamp, Dark = Palette.Abyss0.Fade(0.45f);

    public float Gap = 8, Radius = 6;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var width = (area.Width - Gap * (Count - 1)) / Count;
        for (var i = 0; i < Count; i++)
            painter.Round(area with { X = area.X + i * (width + Gap), Width = width }, Radius, i < Lit ? Bright : Dark);
    }
}
