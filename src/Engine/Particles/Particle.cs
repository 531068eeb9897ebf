using System.Numerics;

namespace Spindrift.Engine;

struct Particle
{
    public Vector2 Position, Velocity, Size;
    public Color Color;

    /// <summary>The part of its life that is over, 0 to 1.</summary>
    public float Age;

    /// <summary>How much of its life a second takes.</summary>
    public float Pace;

    /// <summary>Its own random number, 0 to 1, for colours that lie between two.</summary>
    public float Dice;

    /// <summary>In radians.</summary>
    public float Angle;
}
