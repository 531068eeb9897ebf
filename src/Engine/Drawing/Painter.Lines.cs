/*
 * Lines and arcs become a band: rows of a left and a right point, added in order from the start to
 * the end. Line and Arc walk along the shape, and End, Join and Cross add the rows for each place.
 * Each row must name its left side first, seen along the line, or the band would twist. The band
 * is created with room for the largest number of rows, and its End is told how many were used.
 * Sector makes no band but goes through Polygon or Circle.
 */
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Lines and arcs with round ends and joins. Angles are degrees, counter-clockwise from the right.</summary>
public sealed partial class Painter
{
    const int MostArcSteps = 180;

    /// <summary>Draws a thick line through points; with <paramref name="loops"/> it returns to the first one.</summary>
    public void Line(ReadOnlySpan<Vector2> points, float width, in Paint paint, bool loops = false)
    {
        var count = points.Length;
        if (count < 2 || width <= 0 || paint.IsClear || Alpha <= 0) return;
        // Two points can't enclose anything, so they stay an open line.
        loops &= count > 2;
        // A line thinner than a pixel is drawn one pixel wide, and Thin(width) goes into its
        // opacity instead.
        var half = MathF.Max(width, Pixel) / 2;
        var shade = paint.Fade(Alpha * Thin(width));
        var steps = StepsOf(half);
        // A join adds at most 2 * steps + 1 rows, or 2 when steps is 0, and a loop visits its
        // first point twice, hence count + 1.
        var band = new Band(this, (count + 1) * (2 * steps + 2));
        var rows = 0;
        for (var i = 0; i < (loops ? count + 1 : count); i++)
        {
            var at = points[i % count];
            // In a loop the share reaches 1 on the return to the first point: three points get 0,
            // 1/3, 2/3 and 1.
            var color = shade.At((float)i / (loops ? count : count - 1));
            var into = Way(points, i - 1, loops);
            var outOf = Way(points, i, loops);
            // Both ends need a vector away from the line, so the first one reverses its direction.
            if (!loops && i == 0) End(band, ref rows, at, -outOf, half, steps, color, isFirst: true);
            else if (!loops && i == count - 1) End(band, ref rows, at, into, half, steps, color, isFirst: false);
            else Join(band, ref rows, at, into, outOf, half, steps, color, onlyEnd: i == 0);
        }
        band.End(rows);
    }

    public void Line(Vector2 from, Vector2 to, float width, in Paint paint) => Line([from, to], width, paint);

    /// <summary>
    /// Draws a part of a ring whose radius runs through the middle of its width. A sweep of 360 degrees or more closes it.
    /// </summary>
    public void Arc(Vector2 centre, float radius, float width, float from, float sweep, in Paint paint, bool roundEnds = true)
    {
        if (radius <= 0 || width <= 0 || sweep == 0 || paint.IsClear || Alpha <= 0) return;
        var isClosed = MathF.Abs(sweep) >= 360;
        if (isClosed) sweep = MathF.CopySign(360, sweep);
        var half = MathF.Max(width, Pixel) / 2;
        var shade = paint.Fade(Alpha * Thin(width));
        // The steps of a quarter circle are scaled by the sweep, with at least 2 so that even a
        // short arc has a row between its ends.
        var steps = Math.Clamp((int)(StepsOf(radius + half) * MathF.Abs(sweep) / 90) + 1, 2, MostArcSteps);
        var endSteps = roundEnds && !isClosed ? StepsOf(half) : 0;
        // Straight ends take two rows each: 10 steps give 9 rows between them and 4 at the ends,
        // which is 13.
        var band = new Band(this, steps + 3 + 2 * endSteps);
        var rows = 0;
        var turns = MathF.Sign(sweep);
        for (var i = 0; i <= steps; i++)
        {
            var out_ = Direction(from + sweep * i / steps);
            var at = centre + out_ * radius;
            // The tangent follows the direction of travel, so a negative sweep reverses it and
            // left stays left.
            var along = new Vector2(-out_.Y, out_.X) * turns;
            var color = shade.At((float)i / steps);
            if (i == 0 && !isClosed) End(band, ref rows, at, -along, half, endSteps, color, isFirst: true);
            else if (i == steps && !isClosed) End(band, ref rows, at, along, half, endSteps, color, isFirst: false);
            else Cross(band, ref rows, at, new Vector2(-along.Y, along.X), half, color);
        }
        band.End(rows);
    }

    /// <summary>Draws a slice of a circle, like the timers over buttons.</summary>
    public void Sector(Vector2 centre, float radius, float from, float sweep, in Paint paint)
    {
        if (MathF.Abs(sweep) >= 360)
        {
            Circle(centre, radius, paint);
            return;
        }
        // The centre comes first because Polygon needs a corner that sees the whole shape, which
        // holds even for slices beyond 180 degrees.
        var steps = (int)(StepsOf(radius) * MathF.Abs(sweep) / 90) + 1;
        Span<Vector2> corners = stackalloc Vector2[steps + 2];
        corners[0] = centre;
        for (var i = 0; i <= steps; i++) corners[i + 1] = centre + Direction(from + sweep * i / steps) * radius;
        if (sweep != 0) Polygon(corners, paint);
    }

    /// <summary>
    /// It starts at the top and runs clockwise, and so do the colours of a gradient.
    /// </summary>
    public void Ring(Vector2 centre, float radius, float width, in Paint paint) => Arc(centre, radius, width, 90, -360, paint);

    /// <summary>The unit vector of a direction in degrees.</summary>
    public static Vector2 Direction(float degrees)
    {
        var (sine, cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Vector2(cosine, sine);
    }

    /// <summary>
    /// Gives the unit vector from point i to the next. A loop wraps around, so -1 means the segment
    /// from the last point to the first; an open line uses its nearest segment instead. Points that
    /// coincide give a fixed direction rather than NaN.
    /// </summary>
    static Vector2 Way(ReadOnlySpan<Vector2> points, int i, bool loops)
    {
        var count = points.Length;
        if (!loops) i = Math.Clamp(i, 0, count - 2);
        var way = points[(i + 1 + count) % count] - points[(i + count) % count];
        var length = way.Length();
        return length > 1e-9f ? way / length : Vector2.UnitX;
    }

    /// <summary>Adds a row straight across the line; <paramref name="side"/> points left, seen along the line.</summary>
    void Cross(in Band band, ref int rows, Vector2 at, Vector2 side, float half, uint color)
    {
        // The points lie half a pixel inside the true edge and their vectors are one pixel long,
        // so the edge is in the middle: with Pixel 1 and half 3 they go from 2.5 to 3.5.
        var full = half - Pixel / 2;
        band.Add(ref rows, at + side * full, side * Pixel, at - side * full, side * -Pixel, color);
    }

    /// <summary>
    /// Adds an end of a line: half a circle, or a straight cut with 0 steps. <paramref name="outwards"/> points away from the line.
    /// </summary>
    void End(in Band band, ref int rows, Vector2 at, Vector2 outwards, float half, int steps, uint color, bool isFirst)
    {
        // Outwards points backwards at the first end, so the perpendicular is flipped there to
        // stay on the left.
        var side = isFirst ? new Vector2(outwards.Y, -outwards.X) : new Vector2(-outwards.Y, outwards.X);
        if (steps == 0)
        {
            // A straight cut fades along the line between a clear row half a pixel outside and a
            // coloured one half a pixel inside. The clear one comes first at the start and last at
            // the end.
            if (isFirst) Cross(band, ref rows, at + outwards * (Pixel / 2), side, half, 0);
            Cross(band, ref rows, at - outwards * (Pixel / 2), side, half, color);
            if (!isFirst) Cross(band, ref rows, at + outwards * (Pixel / 2), side, half, 0);
            return;
        }
        var full = half - Pixel / 2;
        for (var i = 0; i <= steps; i++)
        {
            // The first end opens from its tip to the full width, and the last one closes the
            // other way round.
            var (sine, cosine) = MathF.SinCos((isFirst ? steps - i : i) * MathF.PI / 2 / steps);
            Vector2 left = outwards * sine + side * cosine, right = outwards * sine - side * cosine;
            band.Add(ref rows, at + left * full, left * Pixel, at + right * full, right * Pixel, color);
        }
    }

    /// <summary>Adds a corner of a line: the inner side meets in a point, the outer one is round.</summary>
    void Join(in Band band, ref int rows, Vector2 at, Vector2 into, Vector2 outOf, float half, int steps, uint color, bool onlyEnd)
    {
        Vector2 before = new(-into.Y, into.X), after = new(-outOf.Y, outOf.X);
        var dot = Vector2.Dot(into, outOf);
        // This is where the offset sides meet: a right angle gives a length of 1.41. The lower
        // limit of 0.3 keeps sharp turns from reaching far away and a full reversal from dividing
        // by 0.
        var middle = (before + after) / MathF.Max(0.3f, 1 + dot);
        // Below about 18 degrees one row is enough for both sides.
        if (dot > 0.95f)
        {
            Cross(band, ref rows, at, middle, half, color);
            return;
        }
        var turnsLeft = into.X * outOf.Y - into.Y * outOf.X > 0;
        var full = half - Pixel / 2;
        // A half turn takes 2 * steps parts and smaller ones their share: with 4 steps, a right
        // angle takes 4.
        var parts = Math.Max(1, (int)MathF.Ceiling(steps * 2 * MathF.Acos(Math.Clamp(dot, -1, 1)) / MathF.PI));
        for (var i = onlyEnd ? parts : 0; i <= parts; i++)
        {
            // The outer side is the right one in a left turn, hence the sign. The inner point
            // repeats in each row, so the rows form a fan around it.
            var outer = Turned(before, after, turnsLeft, (float)i / parts) * (turnsLeft ? -1 : 1);
            var inner = turnsLeft ? middle : -middle;
            if (turnsLeft) band.Add(ref rows, at + inner * full, inner * Pixel, at + outer * full, outer * Pixel, color);
            else band.Add(ref rows, at + outer * full, outer * Pixel, at + inner * full, inner * Pixel, color);
        }
    }

    static Vector2 Turned(Vector2 from, Vector2 to, bool left, float share)
    {
        // Acos gives no sign, so the side of the turn supplies it. Rounding can push the product
        // just past 1, where Acos would be NaN without the clamp.
        var angle = MathF.Acos(Math.Clamp(Vector2.Dot(from, to), -1, 1)) * share * (left ? 1 : -1);
        var (sine, cosine) = MathF.SinCos(angle);
        return new Vector2(from.X * cosine - from.Y * sine, from.X * sine + from.Y * cosine);
    }
}
