namespace Spindrift.Engine;

/// <summary>The part of a circle that particles start from, flying outwards.</summary>
public struct EmitShape()
{
    public float Radius;

    /// <summary>Degrees, anticlockwise from the object's x axis.</summary>
    public float Arc = 360;

    /// <summary>0: on the edge only; 1: anywhere inside.</summary>
    public float Thickness = 1;
}
