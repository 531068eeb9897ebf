using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A shape that bodies meet. Moves, turns and scales with its object.</summary>
public abstract class Collider : Component
{
    /// <summary>Lets bodies through and only tells them.</summary>
    public bool IsTrigger;

    protected internal override void Enable() => Game.Physics.Add(this);

    protected internal override void Disable() => Game.Physics.Remove(this);
}

/// <summary>A circle around the object; the shape of a <see cref="Body"/>.</summary>
public sealed class CircleCollider : Collider
{
    /// <summary>In local units.</summary>
    public float Radius = 0.5f;
}

/// <summary>An axis-aligned box in local units.</summary>
public sealed class BoxCollider : Collider
{
    public Vector2 Offset;
    public Vector2 Size = Vector2.One;
}

/// <summary>An open outline around the object's origin, as a ring has it.</summary>
public sealed class EdgeCollider : Collider
{
    Vector2[] _points = [];

    public ReadOnlySpan<Vector2> Points => _points;

    /// <summary>Distances from the origin between which the whole outline lies.</summary>
    internal float Inner { get; private set; }

    internal float Outer { get; private set; }

    /// <summary>The outline has jumped rather than moved: nothing is swept along its way.</summary>
    internal bool HasJumped = true;

    public void SetPoints(ReadOnlySpan<Vector2> points)
    {
        if (_points.Length != points.Length) _points = new Vector2[points.Length];
        points.CopyTo(_points);
        HasJumped = true;
        Inner = points.Length < 2 ? 0 : float.MaxValue;
        Outer = 0;
        for (var i = 0; i + 1 < points.Length; i++)
        {
            Inner = MathF.Min(Inner, ((points[i] + points[i + 1]) / 2).Length());
            Outer = MathF.Max(Outer, MathF.Max(points[i].Length(), points[i + 1].Length()));
        }
    }

    protected internal override void Enable()
    {
        HasJumped = true;
        base.Enable();
    }
}
