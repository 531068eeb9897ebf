using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A rectangle given by its lower left corner and size; y counts upwards.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    /// <summary>The smallest rectangle that contains all the points.</summary>
    public static Rect Around(ReadOnlySpan<Vector2> points)
    {
        Vector2 min = points[0], max = min;
        foreach (var point in points[1..]) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    /// <summary>The upright rectangle around this one after a transform.</summary>
    public Rect Mapped(in Matrix3x2 map) => Around([
        Vector2.Transform(Min, map), Vector2.Transform(new(Right, Y), map), Vector2.Transform(Max, map), Vector2.Transform(new(X, Top), map),
    ]);

    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Min => new(X, Y);

    public Vector2 Max => new(Right, Top);

    public Vector2 Size => new(Width, Height);

    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 p) => p.X >= X && p.X <= Right && p.Y >= Y && p.Y <= Top;

    public bool Contains(in Rect other) => Contains(other.Min) && Contains(other.Max);

    public Rect Grown(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);

    public Rect Cut(Rect other)
    {
        float x = Math.Max(X, other.X), y = Math.Max(Y, other.Y);
        return new Rect(x, y, Math.Max(0, Math.Min(Right, other.Right) - x), Math.Max(0, Math.Min(Top, other.Top) - y));
    }
}
