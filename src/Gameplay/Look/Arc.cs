using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// A line around its object's origin, prepared for drawing: the direction and the colour of each of its rows. A stepped gradient gets a
/// double row wherever the colour changes.
/// </summary>
sealed class Arc
{
    internal struct Row
    {
        public Vector4 Color;
        public Vector2 Way;
    }

    Row[] _rows = [];
    LineRenderer? _line;
    Gradient? _gradient;
    int _lineVersion, _gradientVersion, _count;

    internal ReadOnlySpan<Row> Rows => _rows.AsSpan(0, _count);

    internal float Radius { get; private set; }

    /// <summary>
    /// The angle of the first end, in radians anticlockwise from the x axis. <see cref="Sweep"/> leads from there to the last end.
    /// </summary>
    internal float Start { get; private set; }

    internal float Sweep { get; private set; }

    /// <summary>Whether the ends meet, so that there is no opening.</summary>
    internal bool IsClosed { get; private set; }

    /// <summary>
    /// The length of the whole circle in world units when the arc was made. The number of marks depends on it, so that none appear or
    /// vanish while a ring shrinks.
    /// </summary>
    internal float FirstLength { get; private set; }

    internal void Follow(LineRenderer line, float worldScale)
    {
        var isSameLine = _line == line && _lineVersion == line.Version;
        if (isSameLine && _gradient == line.Gradient && _gradientVersion == line.Gradient.Version) return;
        if (!isSameLine) FirstLength = MathF.Tau * line.Points[0].Length() * worldScale;
        (_line, _lineVersion, _gradient, _gradientVersion) = (line, line.Version, line.Gradient, line.Gradient.Version);
        Build(line.Points, line.Gradient);
    }

    /// <summary>Makes an arc around a gap on the right, for pictures that have no line.</summary>
    internal void Make(float gap, Gradient gradient)
    {
        const int Segments = 72;
        Span<Vector3> points = stackalloc Vector3[Segments + 1];
        for (var i = 0; i <= Segments; i++)
        {
            var (sin, cos) = MathF.SinCos((gap / 2 + i * (360 - gap) / Segments) * MathF.PI / 180);
            points[i] = new Vector3(cos, sin, 0);
        }
        Build(points, gradient);
    }

    void Build(ReadOnlySpan<Vector3> points, Gradient gradient)
    {
        var steps = gradient.Mode == GradientMode.Stepped ? gradient.Colors : [];
        if (_rows.Length < points.Length + 2 * steps.Length) _rows = new Row[points.Length + 2 * steps.Length];
        Radius = points[0].Length();
        IsClosed = Vector3.DistanceSquared(points[0], points[^1]) < Radius * Radius * 1e-6f;
        Start = MathF.Atan2(points[0].Y, points[0].X);
        Sweep = MathF.Atan2(points[^1].Y, points[^1].X) - Start;
        if (IsClosed) Sweep = MathF.Tau;
        else if (Sweep < 0) Sweep += MathF.Tau;
        _count = 0;
        var next = 0;
        while (next < steps.Length && steps[next].Time <= 0) next++;
        for (var i = 0; i < points.Length; i++)
        {
            var time = (float)i / (points.Length - 1);
            for (; next < steps.Length && steps[next].Time < time; next++)
            {
                var share = steps[next].Time * (points.Length - 1) - (i - 1);
                var at = Vector3.Lerp(points[i - 1], points[i], share);
                Add(at, gradient.At(steps[next].Time - 1e-4f));
                Add(at, gradient.At(steps[next].Time + 1e-4f));
            }
            Add(points[i], gradient.At(time));
        }
    }

    void Add(Vector3 point, Color c) => _rows[_count++] = new Row
    {
        Way = Vector2.Normalize(new Vector2(point.X, point.Y)),
        Color = new Vector4(c.R, c.G, c.B, c.A),
    };
}
