using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Five small diamonds, some of them lit.</summary>
public sealed class PipsFace : Drawable
{
    const int Count = 5;

    static readonly Color s_line = Palette.Foam.Fade(0.2f), s_dark = Palette.Abyss0.Fade(0.7f);

    public int Lit;

    public Color Color = Palette.Lamp;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var half = area.Height / 2;
        for (var i = 0; i < Count; i++)
        {
            var at = new Vector2(area.Centre.X + (i - (Count - 1) / 2f) * half * 2.25f, area.Centre.Y);
            Diamond(painter, at, half, i < Lit ? Color : s_line);
            if (i >= Lit) Diamond(painter, at, half - 3, s_dark);
        }
    }

    static void Diamond(Painter painter, Vector2 at, float half, Color color)
    {
        Vector2 up = new(0, half), right = new(half, 0);
        painter.Polygon([at + up, at + right, at - up, at - right], color);
    }
}
