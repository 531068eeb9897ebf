using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A moving circle that bounces off <see cref="EdgeCollider"/>s. Its size comes from the <see cref="CircleCollider"/>
/// on the same object; without one it flies through everything. Bodies do not hit each other.
/// </summary>
public sealed class Body : Component
{
    CircleCollider? _shape;

    /// <summary>Speed in units per second. May be changed while a contact is reported.</summary>
    public Vector2 Velocity;

    public float GravityScale = 1;

    /// <summary>Whether physics moves the body.</summary>
    public bool Simulated = true;

    internal CircleCollider? Shape => _shape = _shape.Live() ?? Object.Get<CircleCollider>();

    protected internal override void Enable() => Game.Physics.Add(this);

    protected internal override void Disable() => Game.Physics.Remove(this);
}
