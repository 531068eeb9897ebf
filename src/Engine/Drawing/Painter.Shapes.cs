using System.Numerics;

namespace Spindrift.Engine;

/// <summary>The basic shapes that everything on screen is made of. Colours are packed with <see cref="Ink"/>.</summary>
public sealed partial class Painter
{
    /// <summary>A plain white point of the sheet, for shapes without a picture.</summary>
    public static readonly Vector2 White = new(0.5f / Sheet.Size);

    /// <summary>Draws a quad from its four corners, in order around it.</summary>
    public void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, uint colorA, uint colorB, uint colorC, uint colorD)
    {
        Use(null);
        var corners = TakeQuads(1);
        corners[0] = new Vertex(ToPixels(a), White, colorA);
        corners[1] = new Vertex(ToPixels(b), White, colorB);
        corners[2] = new Vertex(ToPixels(c), White, colorC);
        corners[3] = new Vertex(ToPixels(d), White, colorD);
    }

    public void Fill(Rect area, uint color) => Fill(area, color, color);

    /// <summary>Fills a rectangle with a gradient from top to bottom.</summary>
    public void Fill(Rect area, uint top, uint bottom) =>
        Quad(area.Min, new(area.Right, area.Y), area.Max, new(area.X, area.Top), bottom, bottom, top, top);

    /// <summary>Fills a rectangle with hard edges, so that neighbours meet without a seam.</summary>
    public void Fill(Rect area, in Paint paint)
    {
        var shade = paint.Fade(Alpha);
        var bend = shade.Bend > 0 ? area.Top - shade.Bend * area.Height : area.Y;
        if (shade.Bend > 0) Fill(area with { Height = bend - area.Y }, shade.Middle, shade.Bottom);
        Fill(area with { Y = bend, Height = area.Top - bend }, shade.Top, shade.Bend > 0 ? shade.Middle : shade.Bottom);
    }

    /// <summary>Draws a sprite stretched over a rectangle.</summary>
    public void Picture(Sprite sprite, Rect area, uint color, uint style = Ink.Picture)
    {
        Use(sprite.Texture);
        Picture(sprite.Uv, area, color, style);
    }

    /// <summary>Draws a part of the current texture stretched over a rectangle.</summary>
    public void Picture(Rect uv, Rect area, uint color, uint style = Ink.Picture)
    {
        var corners = TakeQuads(1);
        corners[0] = new Vertex(ToPixels(area.Min), new(uv.X, uv.Top), color, style);
        corners[1] = new Vertex(ToPixels(new(area.Right, area.Y)), new(uv.Right, uv.Top), color, style);
        corners[2] = new Vertex(ToPixels(area.Max), new(uv.Right, uv.Y), color, style);
        corners[3] = new Vertex(ToPixels(new(area.X, area.Top)), new(uv.X, uv.Y), color, style);
    }

    /// <summary>
    /// Joins rows of vertices, <paramref name="across"/> in each, into a band of quads: 6 x (rows - 1) x (across - 1) indices.
    /// </summary>
    public static void StripIndices(in Patch patch, int rows, int across)
    {
        var indices = patch.Indices;
        var n = 0;
        for (var row = 0; row < rows - 1; row++)
        {
            for (var lane = 0; lane < across - 1; lane++)
            {
                var a = patch.First + row * across + lane;
                var b = a + across;
                indices[n++] = (ushort)a;
                indices[n++] = (ushort)b;
                indices[n++] = (ushort)(b + 1);
                indices[n++] = (ushort)a;
                indices[n++] = (ushort)(b + 1);
                indices[n++] = (ushort)(a + 1);
            }
        }
    }
}
