using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The background of the tab bar.</summary>
public sealed class TabBarFace : Drawable
{
    static readonly Color s_line = Color.Hex("#38626F");

    public TabBarFace() => TakesTouches = true;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        painter.Fill(area, new Paint(Palette.Abyss3, Palette.Abyss1));
        painter.Fill(area with { Y = area.Top - 3, Height = 3 }, s_line);
    }
}
