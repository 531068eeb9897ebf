using System.Numerics;

namespace Spindrift.Tools;

/// <summary>The edges of a shape or the course of a line, as short straight pieces.</summary>
sealed class Outline(float tolerance = 3e-4f)
{
    readonly List<(Vector2 From, Vector2 To)> _pieces = [];
    Vector2 _start, _at;

    internal IReadOnlyList<(Vector2 From, Vector2 To)> Pieces => _pieces;

    internal void MoveTo(Vector2 at) => _start = _at = at;

    internal void LineTo(Vector2 at)
    {
        if (at != _at) _pieces.Add((_at, at));
        _at = at;
    }

    /// <summary>Adds a curve with one control point.</summary>
    internal void BendTo(Vector2 control, Vector2 to) => BendTo(_at + (control - _at) * (2 / 3f), to + (control - to) * (2 / 3f), to);

    /// <summary>Adds a curve with two control points.</summary>
    internal void BendTo(Vector2 control1, Vector2 control2, Vector2 to)
    {
        var from = _at;
        var bend = MathF.Max((from - 2 * control1 + control2).Length(), (control1 - 2 * control2 + to).Length());
        var steps = (int)MathF.Ceiling(MathF.Sqrt(0.75f * bend / tolerance)) + 1;
        for (var i = 1; i <= steps; i++)
        {
            float t = (float)i / steps, s = 1 - t;
            LineTo(s * s * s * from + 3 * s * s * t * control1 + 3 * s * t * t * control2 + t * t * t * to);
        }
    }

    internal void Close() => LineTo(_start);

    /// <summary>Removes the edges that lie inside the shape, where its contours overlap.</summary>
    internal Outline Joined()
    {
        var joined = new Outline(tolerance);
        var distances = new Distances(this);
        var nudge = (distances.Max - distances.Min).Length() * 1e-4f;
        var cuts = new List<float>();
        foreach (var (from, to) in _pieces)
        {
            cuts.Clear();
            cuts.Add(0);
            foreach (var other in _pieces)
                if (Crossing(from, to, other.From, other.To) is { } share) cuts.Add(share);
            cuts.Sort();
            cuts.Add(1);
            var way = to - from;
            var side = Vector2.Normalize(new Vector2(-way.Y, way.X)) * nudge;
            for (var i = 1; i < cuts.Count; i++)
            {
                if (cuts[i] - cuts[i - 1] < 1e-5f) continue;
                var middle = from + way * ((cuts[i] + cuts[i - 1]) / 2);
                if (distances.Signed(middle + side) < 0 != distances.Signed(middle - side) < 0)
                    joined._pieces.Add((from + way * cuts[i - 1], from + way * cuts[i]));
            }
        }
        return joined;
    }

    /// <summary>The point at which the second piece crosses the first, as a share of the first; null when it does not.</summary>
    static float? Crossing(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        Vector2 first = b - a, second = d - c, between = c - a;
        var cross = first.X * second.Y - first.Y * second.X;
        if (MathF.Abs(cross) < 1e-12f) return null;
        var share = (between.X * second.Y - between.Y * second.X) / cross;
        var other = (between.X * first.Y - between.Y * first.X) / cross;
        return share is > 0 and < 1 && other is >= 0 and <= 1 ? share : null;
    }
}
