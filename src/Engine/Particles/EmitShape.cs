namespace Spindrift.Engine;

/// <summary>The part of a circle from which particles start, flying outwards.</summary>
public struct EmitShape()
{
    public float Radius;

    /// <summary>Size of the part in degrees, anticlockwise from the object's x axis.</summary>
    public float Arc = 360;

    /// <summary>Where particles start: 0 is on the edge only, 1 anywhere inside.</summary>
    public float Thickness = 1;
}
