using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Draws particles that are more than a picture, such as a short text. Their custom data say what each of them shows.</summary>
public abstract class ParticleMaterial : EngineObject
{
    /// <summary>Draws a particle around the origin; the painter is already moved and turned to it.</summary>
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
