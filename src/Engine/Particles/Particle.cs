using System.Numerics;

namespace Spindrift.Engine;

struct Particle
{
    public Vector2 Position, Velocity, Size;
    public Color Color;

    /// <summary>The share of its life that is over, 0 to 1.</summary>
    public float Age;

    /// <summary>The share of its life that passes in a second.</summary>
    public float Pace;

    /// <summary>A random number of its own, 0 to 1, for colours between two others.</summary>
    public float Dice;

    /// <summary>Rotation in radians.</summary>
    public float Angle;
}
