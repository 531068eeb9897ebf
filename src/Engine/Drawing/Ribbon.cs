using System.Numerics;

namespace Spindrift.Engine;

/// <summary>The plain way to draw a line: a ribbon of its width with soft edges.</summary>
static class Ribbon
{
    internal static void Draw(LineRenderer line, Painter painter)
    {
        var points = line.Points;
        var count = points.Length + (line.Loops ? 1 : 0);
        float half = line.LocalWidth / 2, edge = painter.Pixel;
        painter.Use(null);
        var patch = painter.Take(count * 4, (count - 1) * 18);
        for (var i = 0; i < count; i++)
        {
            var at = Flat(points[i % points.Length]);
            var before = Flat(points[i > 0 ? i - 1 : line.Loops ? points.Length - 1 : 0]);
            var after = Flat(points[i + 1 < points.Length ? i + 1 : line.Loops ? (i + 1) % points.Length : i]);
            var way = after - before;
            var side = way.LengthSquared() < 1e-12f ? Vector2.UnitY : Vector2.Normalize(new Vector2(-way.Y, way.X));
            var color = Ink.Pack(line.Gradient.At((float)i / (count - 1)), painter.Alpha);
            patch.Vertices[i * 4] = new Vertex(painter.ToPixels(at + side * (half + edge)), Painter.White, 0);
            patch.Vertices[i * 4 + 1] = new Vertex(painter.ToPixels(at + side * half), Painter.White, color);
            patch.Vertices[i * 4 + 2] = new Vertex(painter.ToPixels(at - side * half), Painter.White, color);
            patch.Vertices[i * 4 + 3] = new Vertex(painter.ToPixels(at - side * (half + edge)), Painter.White, 0);
        }
        Painter.StripIndices(patch, count, 4);
    }

    static Vector2 Flat(Vector3 p) => new(p.X, p.Y);
}
