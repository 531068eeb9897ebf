using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Overrides for emitted particles. Whatever is null comes from the system's settings.</summary>
public struct EmitParams
{
    /// <summary>
    /// Position in the world, or around the object if the system is not
    /// <see cref="ParticleSystem.InWorld"/>. The same holds for the velocity.
    /// </summary>
    public Vector3? Position;

    public Vector3? Velocity;
    public Color? StartColor;
    public float? StartLifetime;

    /// <summary>Width, height and depth.</summary>
    public Vector3? StartSize;

    /// <summary>Rotation in degrees, anticlockwise.</summary>
    public float? Angle;

    /// <summary>Whether the position is the centre of the system's shape instead of the particle's own place.</summary>
    public bool AppliesShape;
}
