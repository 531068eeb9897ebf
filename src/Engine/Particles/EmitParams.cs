using System.Numerics;

namespace Spindrift.Engine;

/// <summary>What one emitted particle has of its own; what is left null comes from the system's settings.</summary>
public struct EmitParams
{
    /// <summary>In the world, or around the object if the system is not <see cref="ParticleSystem.InWorld"/>; velocity too.</summary>
    public Vector3? Position;

    public Vector3? Velocity;
    public Color? StartColor;
    public float? StartLifetime;

    /// <summary>Width, height and depth.</summary>
    public Vector3? StartSize;

    /// <summary>Degrees, anticlockwise.</summary>
    public float? Angle;

    /// <summary>Takes the position as the centre of the system's shape instead of the very place.</summary>
    public bool AppliesShape;
}
