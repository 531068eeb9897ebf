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

    /// <summary>Adds every collider that a camera sees at a pixel, each at its own depth: what a finger there may press.</summary>
    public void At(Camera camera, Vector2 pixel, List<Collider> found)
    {
        foreach (var collider in _colliders)
        {
            if (!camera.Sees(collider.Object)) continue;
            var depth = collider.Object.World.M43 - camera.Object.World.M43;
            var point = camera.ScreenToWorld(new Vector3(pixel, depth));
            if (collider.Touches(point.AsVector2(), 0)) found.Add(collider);
        }
    }
}
