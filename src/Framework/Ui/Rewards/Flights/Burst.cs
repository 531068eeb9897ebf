using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Computes how icons burst apart before they fly to their counter.</summary>
static class Burst
{
    internal const float Time = 0.18f, Reach = 90;

    /// <summary>A random direction, with most or all of the full distance.</summary>
    internal static Vector2 Way()
    {
        var (sin, cos) = MathF.SinCos(IdleDice.Share() * MathF.Tau);
        return new Vector2(cos, sin) * (0.6f + 0.4f * IdleDice.Share());
    }

    /// <summary>The share of the distance covered after some seconds, slowing down.</summary>
    internal static float Share(float seconds)
    {
        var left = MathF.Max(0, 1 - seconds / Time);
        return 1 - left * left;
    }
}
