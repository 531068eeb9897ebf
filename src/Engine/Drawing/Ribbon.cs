/*
 * Turns a line's points into rows across it, half the width to either side, and joins them through
 * a band into a ribbon.
 */
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Draws a line without a material: a ribbon with soft edges.</summary>
static class Ribbon
{
    internal static void Draw(LineRenderer line, Painter painter)
    {
        var points = line.Points;
        // A loop repeats its first point as the last row: 4 points give 5 rows, and the first and
        // last share the same neighbours, so the ends meet.
        var count = points.Length + (line.Loops ? 1 : 0);
        float half = line.LocalWidth / 2, edge = painter.Pixel;
        var band = new Band(painter, count);
        var rows = 0;
        for (var i = 0; i < count; i++)
        {
            var at = points[i % points.Length].AsVector2();
            var before = points[i > 0 ? i - 1 : line.Loops ? points.Length - 1 : 0].AsVector2();
            var after = points[i + 1 < points.Length ? i + 1 : line.Loops ? (i + 1) % points.Length : i].AsVector2();
            var way = after - before;
            // Neighbours that coincide give no direction, and normalising zero would yield NaN.
            var side = way.LengthSquared() < 1e-12f ? Vector2.UnitY : Vector2.Normalize(new Vector2(-way.Y, way.X));
            var color = Ink.Pack(line.Gradient.At((float)i / (count - 1)), painter.Alpha);
            band.Add(ref rows, at + side * half, side * edge, at - side * half, side * -edge, color);
        }
        band.End(rows);
    }
}
