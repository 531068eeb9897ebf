/*
 * Floats count as the same within a millionth of the larger magnitude, or a few smallest steps
 * near zero; vectors within 1e-5 of distance.
 */
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Compares numbers that may differ by rounding errors.</summary>
public static class Near
{
    public static bool Same(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    public static bool Same(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 1e-10f;

    public static bool Same(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;
}
