using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// The sea behind everything: light around its object, dark towards the window's edges, with foam that drifts upwards. It fills the window,
/// both in the world and in the user interface.
/// </summary>
public sealed class Backdrop : Drawable
{
    /// <summary>The distance in canvas units from the light middle to the dark.</summary>
    public float Reach = 1150;

    public int Specks = 80;

    /// <summary>The number of thin arcs of foam around the middle, for quiet screens.</summary>
    public int Arcs;

    static readonly (float Way, Color Color)[] s_sea =
        [(0, Palette.SeaCentre), (0.28f, Palette.SeaMid), (0.62f, Palette.SeaOuter), (1, Palette.SeaEdge)];

    public Backdrop() => (Sorting, Order) = (SortingLayer.Background, -100);

    protected override void Draw(Painter painter)
    {
        var centre = new Vector2(painter.Place.M31, painter.Place.M32);
        painter.Place = Matrix3x2.Identity;
        painter.Use(FieldSheet.Current.Texture);
        var scale = Screen.Scale;
        // In a wide window the light reaches as far sideways as it reaches up and down in a tall one.
        DrawSea(painter, centre, Reach * MathF.Max(scale, MathF.Max(Screen.Width, Screen.Height) / Screen.CanvasHeight));
        for (var i = 0; i < Arcs; i++) DrawArc(painter, centre, i, scale);
        if (Specks > 0) DrawFoam(painter, scale);
    }

    static void DrawSea(Painter painter, Vector2 centre, float reach)
    {
        const int Spokes = 48;
        var corner = new Vector2(MathF.Max(centre.X, Screen.Width - centre.X), MathF.Max(centre.Y, Screen.Height - centre.Y));
        var farthest = MathF.Max(reach, corner.Length()) * 1.01f;
        Span<uint> inks = stackalloc uint[s_sea.Length];
        for (var k = 0; k < inks.Length; k++) inks[k] = Ink.Pack(s_sea[k].Color, painter.Alpha);
        var patch = painter.Take((Spokes + 1) * 5, Spokes * 24);
        for (var i = 0; i <= Spokes; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Spokes);
            for (var k = 0; k < 5; k++)
            {
                var at = centre + new Vector2(cos, sin) * (k == 4 ? farthest : s_sea[k].Way * reach);
                patch.Vertices[i * 5 + k] = new Vertex(at, FieldSheet.White, inks[Math.Min(k, 3)]);
            }
        }
        Painter.StripIndices(patch, Spokes + 1, 5);
    }

    void DrawFoam(Painter painter, float scale)
    {
        var patch = painter.Take(Specks * 4, Specks * 6);
        var stamps = new Stamps(patch);
        var time = (float)(Time.UnscaledNow % 100000);
        float width = Screen.Width, height = Screen.Height + 20 * scale;
        for (var i = 0; i < Specks; i++)
        {
            float a = Scatter(i, 0.7548f), b = Scatter(i, 0.5698f), c = Scatter(i, 0.3819f);
            var size = (1 + 3 * c * c * c) * scale;
            var at = new Vector2(a * width, (b * height + time * 8 * scale * (0.6f + 0.8f * c)) % height - 10 * scale);
            var ink = Ink.Pack(Palette.Foam, (0.1f + 0.22f * Scatter(i, 0.618f)) * painter.Alpha);
            stamps.Add(FieldSheet.Disc, at, new Vector2(0, size), size, ink);
        }
    }

    /// <summary>A number from 0 to 1 for an index. They look random but are evenly spread.</summary>
    static float Scatter(int i, float step)
    {
        var x = (i + 1) * step;
        return x - MathF.Floor(x);
    }

    static void DrawArc(Painter painter, Vector2 centre, int index, float scale)
    {
        const int Rows = 40;
        float radius = (300 + 95 * index) * scale, half = 2.5f * scale;
        var start = index * 2.4f;
        var sweep = 3.4f + 1.6f * Scatter(index, 0.618f);
        var ink = Ink.Pack(Palette.Foam, (0.08f - 0.07f * index / 8f) * painter.Alpha);
        var patch = painter.Take(Rows * 2, (Rows - 1) * 6);
        var bar = FieldSheet.Bar.Tile(2 * half, out _);
        for (var i = 0; i < Rows; i++)
        {
            var (sin, cos) = MathF.SinCos(start + sweep * i / (Rows - 1));
            var way = new Vector2(cos, sin);
            patch.Vertices[i * 2] = new Vertex(centre + way * (radius + half), new Vector2(bar.Centre.X, bar.Y), ink);
            patch.Vertices[i * 2 + 1] = new Vertex(centre + way * (radius - half), new Vector2(bar.Centre.X, bar.Top), ink);
        }
        Painter.StripIndices(patch, Rows, 2);
    }
}
