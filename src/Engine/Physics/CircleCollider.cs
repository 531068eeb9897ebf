using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A disc around the object; also the shape of a <see cref="Body"/>.</summary>
public sealed class CircleCollider : Collider
{
    /// <summary>Radius in local units.</summary>
    public float Radius = 0.5f;

    internal float WorldRadius => Radius * Pose.Of(Object).Scale;

    public override bool Touches(Vector2 centre, float radius)
    {
        var pose = Pose.Of(Object);
        var reach = Radius * pose.Scale + radius;
        return (centre - pose.At).LengthSquared() <= reach * reach;
    }
}
