using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Gradients, glows, shadows and polygons.</summary>
public sealed partial class Painter
{
    /// <summary>Draws rings of colour around a centre, each at a share of the radius; the first must lie at 0, the last at 1.</summary>
    public void Radial(Vector2 centre, float radius, ReadOnlySpan<(float At, Color Color)> stops)
    {
        if (radius <= 0 || stops.Length < 2 || Alpha <= 0) return;
        var steps = 4 * StepsOf(radius);
        if (steps == 0) return;
        int across = steps + 1, rings = stops.Length + 1;
        var patch = TakePlain(rings * across, (rings - 1) * steps * 6);
        for (var i = 0; i <= steps; i++)
        {
            var way = Direction(360f * i / steps);
            for (var ring = 0; ring < rings; ring++)
            {
                var isEdge = ring == stops.Length;
                var (share, color) = stops[isEdge ? ring - 1 : ring];
                var distance = isEdge ? radius + Pixel / 2 : MathF.Max(0, share * radius - (share >= 1 ? Pixel / 2 : 0));
                patch.Vertices[ring * across + i] =
                    new Vertex(ToPixels(centre + way * distance), White, isEdge ? 0 : Ink.Pack(color, Alpha));
            }
        }
        StripIndices(patch, rings, across);
    }

    /// <summary>Draws a soft round light or shade, full in the centre and gone at the radius.</summary>
    public void Glow(Vector2 centre, float radius, in Paint paint)
    {
        if (Sheet.Current.Find("dot") is { } dot && !paint.IsClear)
            Picture(dot, new Rect(centre.X - radius, centre.Y - radius, radius * 2, radius * 2), Ink.Fade(paint.Top, Alpha));
    }

    /// <summary>Draws the blurred shadow of a rounded rectangle, which reaches <paramref name="blur"/> beyond it.</summary>
    public void Shadow(Rect area, float radius, float blur, in Paint paint)
    {
        if (Sheet.Current.Find("shadow") is not { } shadow || area.Width <= 0 || area.Height <= 0 || paint.IsClear || Alpha <= 0) return;
        var room = MathF.Min(area.Width, area.Height) / 2;
        var depth = MathF.Min(blur, room);
        radius = MathF.Min(radius, room);
        Use(shadow.Texture);
        int steps = StepsOf(radius + blur) / 2 + 1, count = 4 * (steps + 1);
        var patch = Take(count * 2, count * 9 - 6);
        var color = Ink.Fade(paint.Top, Alpha);
        // From its left border to its middle the sprite shows how a shadow begins, with the shape's edge half way.
        var begin = new Vector2(shadow.Uv.X, shadow.Uv.Centre.Y);
        var end = begin + new Vector2(shadow.Uv.Width / 4 * (1 + depth / MathF.Max(blur, 1e-6f)), 0);
        var n = 0;
        for (var i = 0; i < count; i++)
        {
            var way = s_corners[i / (steps + 1)];
            var corner = area.Centre + way * area.Size / 2 - way * radius;
            var outwards = Turn(way, (float)(i % (steps + 1)) / steps);
            patch.Vertices[i * 2] = new Vertex(ToPixels(Inset(corner, way, outwards, radius, -blur)), begin, color);
            patch.Vertices[i * 2 + 1] = new Vertex(ToPixels(Inset(corner, way, outwards, radius, depth)), end, color);
            var next = (i + 1) % count * 2;
            n = Triangle(patch, n, i * 2, i * 2 + 1, next + 1);
            n = Triangle(patch, n, i * 2, next + 1, next);
            if (i is > 0 && i < count - 1) n = Triangle(patch, n, 1, i * 2 + 1, next + 1);
        }
    }

    /// <summary>
    /// Draws a shape with soft edges from its corners in either order. The first corner must see all of the shape, as in every convex one.
    /// </summary>
    public void Polygon(ReadOnlySpan<Vector2> corners, in Paint paint)
    {
        var count = corners.Length;
        if (count < 3 || paint.IsClear || Alpha <= 0) return;
        float area = 0, length = 1e-9f, top = corners[0].Y, bottom = top;
        for (var i = 0; i < count; i++)
        {
            Vector2 a = corners[i], b = corners[(i + 1) % count];
            area += a.X * b.Y - b.X * a.Y;
            length = MathF.Max(length, Vector2.Distance(corners[0], a));
            top = MathF.Max(top, a.Y);
            bottom = MathF.Min(bottom, a.Y);
        }
        var width = MathF.Abs(area) / length;
        var shade = paint.Fade(Alpha * Thin(width));
        var patch = TakePlain(count * 2, (count - 2) * 3 + count * 6);
        var n = 0;
        for (var i = 0; i < count; i++)
        {
            var at = corners[i];
            Vector2 into = Way(corners, i - 1, loops: true), outOf = Way(corners, i, loops: true);
            var side = new Vector2(into.Y + outOf.Y, -into.X - outOf.X) / MathF.Max(0.3f, 1 + Vector2.Dot(into, outOf));
            side *= MathF.Sign(area);
            var color = shade.At((top - at.Y) / MathF.Max(1e-6f, top - bottom));
            patch.Vertices[i * 2] = new Vertex(ToPixels(at - side * (MathF.Min(Pixel, width) / 2)), White, color);
            patch.Vertices[i * 2 + 1] = new Vertex(ToPixels(at + side * (Pixel / 2)), White, 0);
            int next = (i + 1) % count;
            if (i is > 0 && i < count - 1) n = Triangle(patch, n, 0, i * 2, next * 2);
            n = Triangle(patch, n, i * 2, i * 2 + 1, next * 2 + 1);
            n = Triangle(patch, n, i * 2, next * 2 + 1, next * 2);
        }
    }

    static int Triangle(in Patch patch, int n, int a, int b, int c)
    {
        patch.Indices[n] = (ushort)(patch.First + a);
        patch.Indices[n + 1] = (ushort)(patch.First + b);
        patch.Indices[n + 2] = (ushort)(patch.First + c);
        return n + 3;
    }
}
