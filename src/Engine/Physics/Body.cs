using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A moving circle. Needs a <see cref="CircleCollider"/> on the same object.</summary>
public sealed class Body : Component
{
    /// <summary>Units per second. May be changed inside a contact.</summary>
    public Vector2 Velocity;

    public float GravityScale = 1;

    /// <summary>Off: physics leaves the body alone.</summary>
    public bool Simulated = true;

    protected internal override void Enable() => Game.Physics.Add(this);

    protected internal override void Disable() => Game.Physics.Remove(this);
}
