using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Converts rotations to and from angles in degrees. z turns first, then x, then y.</summary>
public static class Turn
{
    const float Degrees = 180 / MathF.PI;

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y / Degrees, degrees.X / Degrees, degrees.Z / Degrees);

    public static Quaternion AboutZ(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180);

    /// <summary>The angles of a rotation, each from 0 up to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        var sine = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sine);
        // Straight up or down, turns about y and z are the same, so y takes both.
        if (MathF.Abs(sine) > 0.99999f) return new Vector3(Positive(x * Degrees), Positive(2 * MathF.Atan2(q.Y, q.W) * Degrees), 0);
        var y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new Vector3(Positive(x * Degrees), Positive(y * Degrees), Positive(z * Degrees));
    }

    static float Positive(float degrees)
    {
        var positive = degrees % 360;
        if (positive < 0) positive += 360;
        return positive >= 360 ? 0 : positive;
    }
}
