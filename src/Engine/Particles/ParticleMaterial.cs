using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Draws particles that are more than a picture, such as a short text. What each of them shows is written in its custom values.
/// </summary>
public abstract class ParticleMaterial : EngineObject
{
    /// <summary>The painter stands at the particle, turned with it: its centre is the origin.</summary>
    public abstract void Draw(in ParticleLook particle, Painter painter);
}

/// <summary>A particle as it looks now.</summary>
public readonly struct ParticleLook
{
    public Vector2 Size { get; init; }

    public Color Color { get; init; }

    public Vector4 Custom1 { get; init; }

    public Vector4 Custom2 { get; init; }
}
