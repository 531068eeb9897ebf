using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// An open line around the object's origin, such as a ring. Bodies bounce off it on either side. Its object may
/// turn about the viewing axis, move and scale evenly at any speed: the line hits everything on its way.
/// </summary>
public sealed class EdgeCollider : Collider
{
    const float Smallest = 1e-4f;

    [Stored] Vector2[] _points = [];
    [Stored] Segment[] _segments = [];
    [Stored] float _inner, _outer;
    Pose _before, _now;
    bool _hasJumped = true;

    /// <summary>The line's points in local units.</summary>
    public ReadOnlySpan<Vector2> Points => _points;

    /// <summary>The furthest that any of its points moves in this step, apart from turning.</summary>
    internal float Moved { get; private set; }

    /// <summary>
    /// The furthest that any of its points moves in this step by turning. Only near the ends of the line does this bring anything closer.
    /// </summary>
    internal float Turned { get; private set; }

    public void SetPoints(ReadOnlySpan<Vector2> points)
    {
        if (_points.Length != points.Length)
        {
            _points = new Vector2[points.Length];
            _segments = new Segment[Math.Max(0, points.Length - 1)];
        }
        points.CopyTo(_points);
        _inner = float.MaxValue;
        _outer = 0;
        for (var i = 0; i < _segments.Length; i++)
        {
            _segments[i] = new Segment(points[i], points[i + 1]);
            _inner = MathF.Min(_inner, _segments[i].Nearest(Vector2.Zero).Length());
            _outer = MathF.Max(_outer, MathF.Max(points[i].Length(), points[i + 1].Length()));
        }
        Jump();
    }

    /// <summary>Tells physics that the object was placed somewhere else and hits nothing in between.</summary>
    public void Jump() => _hasJumped = true;

    public override bool Touches(Vector2 centre, float radius)
    {
        var pose = Pose.Of(Object);
        return _segments.Length > 0 && (centre - Nearest(pose, centre)).LengthSquared() <= radius * radius;
    }

    protected internal override void Enable()
    {
        Jump();
        base.Enable();
    }

    /// <summary>Reads how the object has moved since the last step.</summary>
    internal void Follow()
    {
        _before = _now;
        _now = Pose.Of(Object);
        if (_hasJumped) _before = _now;
        _hasJumped = false;
        Moved = Turned = 0;
        if (_before == _now) return;
        // After more than a quarter turn in one step the direction cannot be known.
        if (Vector2.Dot(_before.Axis, _now.Axis) <= 0)
            _before = _before with { Axis = _now.Axis * (_before.Scale / MathF.Max(_now.Scale, Smallest)) };
        Moved = (_now.At - _before.At).Length() + MathF.Abs(_now.Scale - _before.Scale) * _outer;
        // A point moves along an arc, at its fastest half as fast again as along the chord.
        Turned = 1.5f * (_now.Axis - _before.Axis).Length() * _outer;
    }

    /// <summary>The pose after a share of this step.</summary>
    internal Pose After(float share) => _before.Towards(_now, share);

    /// <summary>Whether the line may come within reach of a point during this step.</summary>
    internal bool IsNear(Vector2 point, float reach)
    {
        var distance = (point - _now.At).LengthSquared();
        reach += Moved;
        var outer = _outer * _now.Scale + reach;
        var inner = _inner * _now.Scale - reach;
        return distance <= outer * outer && (inner <= 0 || distance >= inner * inner) && _segments.Length > 0;
    }

    /// <summary>The distance from a point to the circular band in which the line always stays when it turns; 0 inside of it.</summary>
    internal float ToBand(in Pose pose, Vector2 point)
    {
        var distance = (point - pose.At).Length();
        return MathF.Max(0, MathF.Max(_inner * pose.Scale - distance, distance - _outer * pose.Scale));
    }

    /// <summary>The point of the line that is nearest to the given one.</summary>
    internal Vector2 Nearest(in Pose pose, Vector2 point) =>
        pose.Scale < Smallest ? pose.At : pose.ToWorld(Nearest(pose.ToLocal(point)));

    /// <summary>The distance from a point to the line in a direction of length 1.</summary>
    internal float Free(in Pose pose, Vector2 point, Vector2 direction)
    {
        if (pose.Scale < Smallest) return float.MaxValue;
        var from = pose.ToLocal(point);
        var way = pose.ToLocal(point + direction) - from;
        var free = float.MaxValue;
        foreach (ref readonly var segment in _segments.AsSpan()) free = MathF.Min(free, segment.Cut(from, way));
        return free;
    }

    Vector2 Nearest(Vector2 local)
    {
        var best = float.MaxValue;
        Vector2 nearest = default;
        foreach (ref readonly var segment in _segments.AsSpan())
        {
            var point = segment.Nearest(local);
            var distance = (local - point).LengthSquared();
            if (distance >= best) continue;
            best = distance;
            nearest = point;
        }
        return nearest;
    }

    readonly struct Segment(Vector2 from, Vector2 to)
    {
        readonly Vector2 _from = from, _way = to - from;
        readonly float _perLength = from == to ? 0 : 1 / (to - from).LengthSquared();

        internal Vector2 Nearest(Vector2 point) =>
            _from + _way * MathF.Min(1, MathF.Max(0, Vector2.Dot(point - _from, _way) * _perLength));

        /// <summary>
        /// The multiple of the way after which a ray from a point crosses the segment. The ends
        /// reach a little further, so that joints are tight.
        /// </summary>
        internal float Cut(Vector2 point, Vector2 way)
        {
            var across = way.X * _way.Y - way.Y * _way.X;
            if (across == 0) return float.MaxValue;
            var d = _from - point;
            var along = (d.X * _way.Y - d.Y * _way.X) / across;
            var share = (d.X * way.Y - d.Y * way.X) / across;
            return along > 0 && share is > -1e-3f and < 1.001f ? along : float.MaxValue;
        }
    }
}
