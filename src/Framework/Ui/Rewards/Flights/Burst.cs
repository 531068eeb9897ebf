using System.Numerics;

namespace Spindrift.Framework;

/// <summary>How icons jump apart before they head for their counter.</summary>
static class Burst
{
    internal const float Time = 0.18f, Reach = 90;

    /// <summary>Anywhere, and most of the reach or all of it.</summary>
    internal static Vector2 Way()
    {
        var (sin, cos) = MathF.SinCos(IdleDice.Share() * MathF.Tau);
        return new Vector2(cos, sin) * (0.6f + 0.4f * IdleDice.Share());
    }

    /// <summary>How much of its way an icon has gone after so many seconds: slower and slower.</summary>
    internal static float Share(float seconds)
    {
        var left = MathF.Max(0, 1 - seconds / Time);
        return 1 - left * left;
    }
}
