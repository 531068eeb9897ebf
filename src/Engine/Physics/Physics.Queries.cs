using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Finding colliders by a place.</summary>
public sealed partial class Physics
{
    /// <summary>Adds every collider that a circle of the world touches.</summary>
    public void Overlap(Vector2 centre, float radius, List<Collider> found)
    {
        foreach (var collider in _colliders)
            if (collider.Touches(centre, radius)) found.Add(collider);
    }
}
