namespace Spindrift.Engine;

/// <summary>Circles against open outlines: all the physics that the game has.</summary>
public sealed partial class Physics
{
    readonly List<Collider> _colliders = [];
    readonly List<Body> _bodies = [];

    public PhysicsSettings Settings { get; set; } = new();

    /// <summary>The two never touch each other.</summary>
    public void Ignore(Collider a, Collider b) { }

    internal void Add(Collider collider) => _colliders.Add(collider);

    internal void Remove(Collider collider) => _colliders.Remove(collider);

    internal void Add(Body body) => _bodies.Add(body);

    internal void Remove(Body body) => _bodies.Remove(body);

    internal void Step(float seconds) { }
}

/// <param name="Gravity">Units per second squared, downwards.</param>
/// <param name="Bounciness">Share of the speed that a bounce gives back.</param>
public sealed record PhysicsSettings(float Gravity = 6, float Bounciness = 1);
