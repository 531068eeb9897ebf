using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A curved way through space, followed at constant speed.</summary>
public sealed class CurvedPath
{
    const int Steps = 48;

    readonly Vector3[] _points;
    readonly float[] _lengths;

    CurvedPath(Func<float, Vector3> curve)
    {
        _points = new Vector3[Steps + 1];
        _lengths = new float[Steps + 1];
        for (var i = 0; i <= Steps; i++)
        {
            _points[i] = curve((float)i / Steps);
            if (i > 0) _lengths[i] = _lengths[i - 1] + Vector3.Distance(_points[i - 1], _points[i]);
        }
    }

    public float Length => _lengths[Steps];

    /// <summary>A curve from the first point to the last, drawn towards the two between them.</summary>
    public static CurvedPath Bezier(Vector3 start, Vector3 leaving, Vector3 arriving, Vector3 end) => new(t =>
    {
        var u = 1 - t;
        return u * u * u * start + 3 * u * u * t * leaving + 3 * u * t * t * arriving + t * t * t * end;
    });

    /// <summary>A smooth line through at least two points.</summary>
    public static CurvedPath Through(params Vector3[] points) => new(t =>
    {
        var at = t * (points.Length - 1);
        var i = Math.Min((int)at, points.Length - 2);
        t = at - i;
        Vector3 a = points[Math.Max(0, i - 1)], b = points[i], c = points[i + 1], d = points[Math.Min(points.Length - 1, i + 2)];
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    });

    /// <summary>The position after a share of the way. Shares below 0 and above 1 go straight on.</summary>
    public Vector3 At(float share)
    {
        var length = share * Length;
        var i = 1;
        while (i < Steps && _lengths[i] < length) i++;
        var step = _lengths[i] - _lengths[i - 1];
        return step <= 0 ? _points[i] : _points[i - 1] + (_points[i] - _points[i - 1]) * ((length - _lengths[i - 1]) / step);
    }
}
