using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Layers that all raised surfaces share. Lengths are in canvas units, areas in the object's own coordinates.</summary>
static class Relief
{
    static readonly Color s_line = Palette.Foam.Fade(0.1f), s_light = Palette.Foam.Fade(0.25f);

    /// <summary>Draws a soft shadow below an area.</summary>
    internal static void Shadow(Painter painter, Rect area, float radius, float down, float blur, float strength) =>
        painter.Shadow(area with { Y = area.Y - down }, radius, blur, Palette.Black.Fade(strength));

    internal static void Outline(Painter painter, Rect area, float radius, float width) =>
        painter.Round(area.Grown(width), radius + width, Palette.Abyss0);

    /// <summary>Draws a face with a thin light line along its upper edge.</summary>
    internal static void Face(Painter painter, Rect area, float radius, in Paint paint, in Color light, float thickness = 3)
    {
        painter.Round(area, radius, light);
        painter.Round(area with { Height = area.Height - thickness }, radius, paint);
    }

    /// <summary>Draws a ground with a thin line all around and more light at the top.</summary>
    internal static void Ground(Painter painter, Rect area, float radius, in Paint paint, bool isSideways = false)
    {
        var place = painter.Place;
        var c = area.Centre;
        if (isSideways) painter.Place = new Matrix3x2(0, 1, -1, 0, c.X, c.Y) * place;
        painter.Round(isSideways ? new Rect(-area.Height / 2, -area.Width / 2, area.Height, area.Width) : area, radius, paint);
        painter.Place = place;
        painter.Frame(area, radius, 3, s_line);
        painter.Frame(area, radius, 3, new Paint(s_light, s_light.Fade(0), MathF.Min(1, radius / area.Height), s_light.Fade(0)));
    }
}
