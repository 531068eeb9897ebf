using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>A camera flight. Its points are relative to <see cref="relativePosition"/>.</summary>
public sealed class CameraMoveAnimDescr
{
    public string Name = "";
    public Vector3 relativePosition;

    /// <summary>Points of Bézier curves, four for each: start, control point of the end, control point of the start, end.</summary>
    public List<Vector3> points = [];

    public float duration = 5;
    public Curve easing = Curve.Line(0, 1);

    /// <summary>Returns a function from a fraction of the total length to the position there.</summary>
    internal Func<float, Vector3> Path()
    {
        if (points.Count == 0 || points.Count % 4 != 0) throw new InvalidOperationException($"The flight {Name} needs four points a curve");
        CurvedPath[] curves =
            [.. points.Select(static p => p with { Z = 0 }).Chunk(4).Select(static p => CurvedPath.Bezier(p[0], p[2], p[1], p[3]))];
        var length = curves.Sum(static curve => curve.Length);
        return share =>
        {
            var (way, i) = (share * length, 0);
            while (i < curves.Length - 1 && way > curves[i].Length) way -= curves[i++].Length;
            return curves[i].At(curves[i].Length > 0 ? way / curves[i].Length : 0);
        };
    }
}
