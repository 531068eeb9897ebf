/*
 * Holds an outline's straight pieces in vectors, laid out by the constructor so that one loop in
 * the signed query handles several at once. That loop finds the nearest piece and counts the
 * outline's turns around the point, which decide the sign, so contours must be closed. Glyphs
 * reads the bounds to size a letter's bitmap, then queries each pixel.
 */
using System.Numerics;

namespace Spindrift.Tools;

/// <summary>Answers how far a point is from an outline, exactly, several pieces at a time.</summary>
sealed class Distances
{
    readonly Vector<float>[] _x, _y, _wayX, _wayY, _perLength;

    internal Distances(Outline outline)
    {
        var pieces = outline.Pieces;
        // With no pieces the bounds stay inverted at the float limits; Glyphs returns before that
        // for an empty outline.
        Min = pieces.Aggregate(new Vector2(float.MaxValue), (min, p) => Vector2.Min(min, Vector2.Min(p.From, p.To)));
        Max = pieces.Aggregate(new Vector2(float.MinValue), (max, p) => Vector2.Max(max, Vector2.Max(p.From, p.To)));
        _x = Lanes(i => pieces[i].From.X, 1e6f);
        _y = Lanes(i => pieces[i].From.Y, 1e6f);
        _wayX = Lanes(i => pieces[i].To.X - pieces[i].From.X, 0);
        _wayY = Lanes(i => pieces[i].To.Y - pieces[i].From.Y, 0);
        _perLength = Lanes(i => 1 / (pieces[i].To - pieces[i].From).LengthSquared(), 0);

        // Unused lanes of the last vector get a value that lies far away.
        Vector<float>[] Lanes(Func<int, float> value, float otherwise)
        {
            // Rounds up: 10 pieces in vectors of 8 take 2, with 6 lanes unused.
            var lanes = new Vector<float>[(pieces.Count + Vector<float>.Count - 1) / Vector<float>.Count];
            Span<float> values = stackalloc float[Vector<float>.Count];
            for (var lane = 0; lane < lanes.Length; lane++)
            {
                for (var i = 0; i < values.Length; i++)
                    values[i] = lane * values.Length + i < pieces.Count ? value(lane * values.Length + i) : otherwise;
                lanes[lane] = new Vector<float>(values);
            }
            return lanes;
        }
    }

    internal Vector2 Min { get; }

    internal Vector2 Max { get; }

    internal float To(Vector2 point) => MathF.Abs(Signed(point));

    /// <summary>The distance to the outline, negative inside the shape.</summary>
    internal float Signed(Vector2 point)
    {
        var least = new Vector<float>(float.MaxValue);
        var turns = Vector<int>.Zero;
        Vector<float> x = new(point.X), y = new(point.Y);
        for (var i = 0; i < _x.Length; i++)
        {
            Vector<float> offX = x - _x[i], offY = y - _y[i], wayX = _wayX[i], wayY = _wayY[i];
            // From (0, 0) to (4, 0), the point (6, 3) gives 24 / 16 = 1.5, clamped to 1, so the
            // end is nearest, at squared distance 13.
            var share = Vector.Min(Vector.Max((offX * wayX + offY * wayY) * _perLength[i], Vector<float>.Zero), Vector<float>.One);
            Vector<float> gapX = offX - wayX * share, gapY = offY - wayY * share;
            least = Vector.Min(least, gapX * gapX + gapY * gapY);

            // Counting a start level with the point as below, and likewise an end, makes a corner
            // shared by two rising pieces count once.
            var startsBelow = Vector.GreaterThanOrEqual(offY, Vector<float>.Zero);
            var endsBelow = Vector.GreaterThanOrEqual(offY, wayY);
            var isLeft = Vector.GreaterThan(wayX * offY - offX * wayY, Vector<float>.Zero);
            // A true lane is -1, so rising pieces lower the count and falling ones raise it.
            turns += startsBelow & ~endsBelow & isLeft;
            turns -= ~startsBelow & endsBelow & ~isLeft;
        }
        var distance = float.MaxValue;
        for (var i = 0; i < Vector<float>.Count; i++) distance = MathF.Min(distance, least[i]);
        // Only the sum over the lanes means anything, as one contour's pieces are spread across
        // them.
        return Vector.Sum(turns) != 0 ? -MathF.Sqrt(distance) : MathF.Sqrt(distance);
    }
}
