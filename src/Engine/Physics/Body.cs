using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// A moving circle that bounces off outlines. Takes its size from the <see cref="CircleCollider"/> on the same object;
/// without one it flies through everything. Bodies do not meet each other.
/// </summary>
public sealed class Body : Component
{
    CircleCollider? _shape;

    /// <summary>Units per second. May be changed inside a contact.</summary>
    public Vector2 Velocity;

    public float GravityScale = 1;

    /// <summary>Off: physics leaves the body alone.</summary>
    public bool Simulated = true;

    internal CircleCollider? Shape => _shape = _shape.Live() ?? Object.Get<CircleCollider>();

    protected internal override void Enable() => Game.Physics.Add(this);

    protected internal override void Disable() => Game.Physics.Remove(this);
}
