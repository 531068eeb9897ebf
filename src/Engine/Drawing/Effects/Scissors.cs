/*
 * Follow turns a rounded rectangle into a ring of straight edges in pixels, and Rewrite cuts each
 * triangle against them and hands what is left to the painter. Follow must run again for every new
 * shape or transform; while there are no edges, everything counts as outside. Begin loads a
 * triangle into a work polygon, Cut trims it and Draw paints it. They share that polygon, so one
 * instance can handle only one triangle at a time.
 */
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Cuts triangles along a rectangle with round corners, with an edge that is one pixel soft, and keeps the inside or the outside.
/// </summary>
sealed class Scissors(bool keepsInside) : ITriangleFilter
{
    const int MostStepsOfACorner = 24, MostEdges = 4 * (MostStepsOfACorner + 1);

    /// <summary>Edges of the shape as (x, y, offset), which give a pixel's distance from the edge, positive outside.</summary>
    readonly List<Vector3> _edges = [];

    // Each cut adds at most one corner.
    Vertex[] _piece = new Vertex[MostEdges + 4], _spare = new Vertex[MostEdges + 4];
    int _corners;

    internal void Follow(Rect area, float radius, in Matrix3x2 toPixels)
    {
        _edges.Clear();
        radius = Math.Min(radius, Math.Min(area.Width, area.Height) / 2);
        var turn = toPixels.GetDeterminant();
        // Steps grow with the root of the radius in pixels: radius 8 at scale 1 gives sqrt(16) = 4
        // for each corner. At least 1 is needed, as the angle below is divided by it.
        var steps = Math.Clamp((int)MathF.Sqrt(Math.Max(0, radius) * MathF.Sqrt(MathF.Abs(turn)) * 2), 1, MostStepsOfACorner);
        var core = area.Grown(-radius);
        // The walk starts where its last point, corner 3 at a full turn, will end, so the ring
        // closes.
        var from = Vector2.Transform(new(area.Right, core.Y), toPixels);
        for (var i = 0; i < 4 * (steps + 1); i++)
        {
            var (corner, step) = Math.DivRem(i, steps + 1);
            var (sin, cos) = MathF.SinCos((corner + (float)step / steps) * MathF.PI / 2);
            var centre = new Vector2(corner is 0 or 3 ? core.Right : core.X, corner < 2 ? core.Top : core.Y);
            var to = Vector2.Transform(centre + radius * new Vector2(cos, sin), toPixels);
            // With radius 0 both points of a corner coincide and would have no direction to
            // normalize. As from stays where it is, skipping leaves no gap.
            if (Vector2.DistanceSquared(from, to) < 0.01f) continue;
            // A mirroring transform reverses the walk, and the sign of the determinant turns the
            // normal outwards again.
            var outwards = Vector2.Normalize(new Vector2(to.Y - from.Y, from.X - to.X)) * MathF.CopySign(1, turn);
            _edges.Add(new Vector3(outwards, -Vector2.Dot(outwards, from)));
            from = to;
        }
        if (_edges.Count < 3) _edges.Clear();       // too small to have an inside
    }

    /// <summary>Whether a point lies inside the shape, in its own coordinates.</summary>
    internal static bool Holds(Rect area, float radius, Vector2 point)
    {
        radius = Math.Min(radius, Math.Min(area.Width, area.Height) / 2);
        // For a 10 by 10 area with radius 2, the very corner gives (2, 2), whose length 2.83 is
        // outside, while the middle of a side gives (2, 0) and is inside.
        var beyond = Vector2.Abs(point - area.Centre) - area.Size / 2 + new Vector2(radius);
        return Vector2.Max(beyond, Vector2.Zero).Length() <= radius;
    }

    public void Rewrite(Painter painter, in Vertex a, in Vertex b, in Vertex c)
    {
        bool isInside = _edges.Count > 0, isOutside = !isInside;
        foreach (var edge in _edges)
        {
            var distances = new Vector3(Distance(edge, a), Distance(edge, b), Distance(edge, c));
            isInside &= Vector3.LessThanOrEqualAll(distances, new Vector3(-0.5f));
            // One edge with the whole triangle beyond it proves that it is outside. Near a corner
            // no single edge may do so; the cuts then leave nothing of it inside.
            isOutside |= Vector3.GreaterThanOrEqualAll(distances, new Vector3(0.5f));
        }
        if (isInside || isOutside)
        {
            if (isInside == keepsInside) painter.Triangle(a, b, c);
            return;
        }
        if (keepsInside)
        {
            Begin(a, b, c);
            // Adding half to the offset keeps what is at least half a pixel inside.
            foreach (var edge in _edges) Cut(edge + Vector3.UnitZ / 2);
            Draw(painter, softAlong: null);
        }
        for (var i = 0; i < _edges.Count; i++)
        {
            // Each edge gets its own sector, so the strips of neighbours don't overlap and blend
            // twice. The two cuts then leave distances from -0.5 to 0.5.
            BeginBeside(i, a, b, c);
            Cut(-_edges[i] - Vector3.UnitZ / 2);
            Cut(_edges[i] - Vector3.UnitZ / 2);
            Draw(painter, softAlong: _edges[i]);
            if (keepsInside) continue;
            BeginBeside(i, a, b, c);
            Cut(Vector3.UnitZ / 2 - _edges[i]);
            Draw(painter, softAlong: null);
        }
    }

    void Begin(in Vertex a, in Vertex b, in Vertex c) => (_piece[0], _piece[1], _piece[2], _corners) = (a, b, c, 3);

    /// <summary>Begins with the part of a triangle that is further outside this edge than outside its neighbours.</summary>
    void BeginBeside(int edge, in Vertex a, in Vertex b, in Vertex c)
    {
        Begin(a, b, c);
        Cut(_edges[(edge + 1) % _edges.Count] - _edges[edge]);
        Cut(_edges[(edge + _edges.Count - 1) % _edges.Count] - _edges[edge]);
    }

    /// <summary>Cuts off what lies outside a line.</summary>
    void Cut(Vector3 line)
    {
        var kept = 0;
        // One step can write two vertices, hence the spare place in the limit.
        for (var i = 0; i < _corners && kept < _spare.Length - 1; i++)
        {
            var (from, to) = (_piece[i], _piece[(i + 1) % _corners]);
            float here = Distance(line, from), there = Distance(line, to);
            if (here <= 0) _spare[kept++] = from;
            // The signs differ here, so the divisor is never 0: distances -1 and 3 give a share of
            // 0.25.
            if (here <= 0 != there <= 0) _spare[kept++] = Vertex.Between(from, to, here / (here - there));
        }
        (_piece, _spare, _corners) = (_spare, _piece, kept);
    }

    void Draw(Painter painter, Vector3? softAlong)
    {
        // Opacity runs from 0 to 1 across the strip, rising towards the side that is kept.
        for (var i = 0; i < _corners && softAlong is { } edge; i++)
            _piece[i].Color = Ink.Fade(_piece[i].Color, 0.5f + Distance(keepsInside ? -edge : edge, _piece[i]));
        for (var i = 2; i < _corners; i++) painter.Triangle(_piece[0], _piece[i - 1], _piece[i]);
    }

    static float Distance(Vector3 line, in Vertex vertex) => Vector3.Dot(line, new Vector3(vertex.Place, 1));
}
