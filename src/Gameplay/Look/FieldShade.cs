using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Darkens the field where the HUD lies on it, at the top and the bottom, and the sides of a wide window beyond the portrait column.</summary>
public sealed class FieldShade : Drawable
{
    /// <summary>Canvas units.</summary>
    public float Top = 440, Bottom = 760;

    public float Side = 0.35f;

    static readonly uint s_clear = Ink.Pack(Palette.Abyss0, 0);

    public FieldShade() => (Sorting, Order) = (SortingLayer.Front, 100);

    protected override void Draw(Painter painter)
    {
        painter.Place = Matrix3x2.Identity;
        painter.Use(FieldSheet.Current.Texture);
        float scale = Screen.Scale, width = Screen.Width, height = Screen.Height;
        Band(painter, width, height, height - Top * scale, 0.86f);
        Band(painter, width, 0, Bottom * scale, 0.97f);
        var column = Screen.CanvasWidth * scale;
        var margin = (width - column) / 2;
        if (margin < 1) return;
        var dark = Ink.Pack(Palette.Abyss0, Side * painter.Alpha);
        var soft = MathF.Min(margin, 120 * scale);
        Slope(painter, margin, margin - soft, height, dark);
        Slope(painter, width - margin, width - margin + soft, height, dark);
        if (soft >= margin) return;
        Slope(painter, margin - soft, 0, height, dark, dark);
        Slope(painter, width - margin + soft, width, height, dark, dark);
    }

    /// <summary>From dark at the window's edge to clear, slowly at first.</summary>
    static void Band(Painter painter, float width, float edge, float end, float strength)
    {
        const int Rows = 6;
        var patch = painter.Take(Rows * 2, (Rows - 1) * 6);
        for (var i = 0; i < Rows; i++)
        {
            var way = i / (Rows - 1f);
            var ink = Ink.Pack(Palette.Abyss0, strength * (1 - way * way) * painter.Alpha);
            var y = edge + (end - edge) * way;
            patch.Vertices[i * 2] = new Vertex(new Vector2(0, y), FieldSheet.White, ink);
            patch.Vertices[i * 2 + 1] = new Vertex(new Vector2(width, y), FieldSheet.White, ink);
        }
        Painter.StripIndices(patch, Rows, 2);
    }

    static void Slope(Painter painter, float from, float to, float height, uint end, uint? begin = null)
    {
        var patch = painter.Take(4, 6);
        patch.Vertices[0] = new Vertex(new Vector2(from, 0), FieldSheet.White, begin ?? s_clear);
        patch.Vertices[1] = new Vertex(new Vector2(from, height), FieldSheet.White, begin ?? s_clear);
        patch.Vertices[2] = new Vertex(new Vector2(to, 0), FieldSheet.White, end);
        patch.Vertices[3] = new Vertex(new Vector2(to, height), FieldSheet.White, end);
        Painter.StripIndices(patch, 2, 2);
    }
}
