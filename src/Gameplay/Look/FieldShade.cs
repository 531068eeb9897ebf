using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Darkens the field behind the HUD, at the top and the bottom, and at the sides of a wide window beyond the portrait column.
/// </summary>
public sealed class FieldShade : Drawable
{
    /// <summary>The heights of the dark areas in canvas units.</summary>
    public float Top = 440, Bottom = 760;

    public float Side = 0.35f;

    /// <summary>The darkness between the window's edge, at 0, and the open field, at 1.</summary>
    static readonly (float Way, float Dark)[] s_top = [(0, 0.92f), (0.25f, 0.74f), (0.45f, 0.66f), (0.6f, 0.42f), (0.75f, 0.2f), (1, 0)],
        s_bottom = [(0, 1), (0.45f, 0.94f), (0.63f, 0.75f), (0.75f, 0.55f), (0.88f, 0.28f), (1, 0)];

    static readonly uint s_clear = Ink.Pack(Palette.Abyss0, 0);

    public FieldShade() => (Sorting, Order) = (SortingLayer.Front, 100);

    protected override void Draw(Painter painter)
    {
        painter.Place = Matrix3x2.Identity;
        painter.Use(FieldSheet.Current.Texture);
        float scale = Screen.Scale, width = Screen.Width, height = Screen.Height;
        Band(painter, width, height, height - Top * scale, s_top);
        Band(painter, width, 0, Bottom * scale, s_bottom);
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

    static void Band(Painter painter, float width, float edge, float end, (float Way, float Dark)[] steps)
    {
        var patch = painter.Take(steps.Length * 2, (steps.Length - 1) * 6);
        for (var i = 0; i < steps.Length; i++)
        {
            var ink = Ink.Pack(Palette.Abyss0, steps[i].Dark * painter.Alpha);
            var y = edge + (end - edge) * steps[i].Way;
            patch.Vertices[i * 2] = new Vertex(new Vector2(0, y), FieldSheet.White, ink);
            patch.Vertices[i * 2 + 1] = new Vertex(new Vector2(width, y), FieldSheet.White, ink);
        }
        Painter.StripIndices(patch, steps.Length, 2);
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
