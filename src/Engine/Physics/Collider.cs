using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A shape that moves, turns and scales with its object. Bodies bounce off
/// <see cref="EdgeCollider"/>s only; every shape can be a trigger and be pressed by a finger.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>Whether bodies pass through it and are only reported, see <see cref="ITriggered"/>.</summary>
    public bool IsTrigger;

    /// <summary>Whether any part of the shape lies within a circle of the world.</summary>
    public abstract bool Touches(Vector2 centre, float radius);

    protected internal override void Enable() => Game.Physics.Add(this);

    protected internal override void Disable() => Game.Physics.Remove(this);
}
