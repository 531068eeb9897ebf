using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A filled rectangle that turns with its object.</summary>
public sealed class BoxCollider : Collider
{
    /// <summary>Offset of its centre, in local units.</summary>
    public Vector2 Offset;

    public Vector2 Size = Vector2.One;

    public override bool Touches(Vector2 centre, float radius)
    {
        var world = View.Flat(Object.World);
        var away = centre - Vector2.Transform(Offset, world);
        var x = Beyond(away, new Vector2(world.M11, world.M12), Size.X / 2);
        var y = Beyond(away, new Vector2(world.M21, world.M22), Size.Y / 2);
        return x * x + y * y <= radius * radius;
    }

    /// <summary>How far a point lies outside the box along one of its axes.</summary>
    static float Beyond(Vector2 away, Vector2 axis, float half)
    {
        var scale = axis.Length();
        return scale > 0 ? MathF.Max(0, MathF.Abs(Vector2.Dot(away, axis)) / scale - half * scale) : away.Length();
    }
}
