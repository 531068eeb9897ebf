using System.Numerics;

namespace Spindrift.Gameplay;

/// <summary>Lets granted resources fly to their counters.</summary>
public static class ResourcesAnimation
{
    /// <param name="origin">The place on the screen where the icons start.</param>
    /// <param name="resources">Amounts by currency code.</param>
    /// <param name="limit">The highest number of icons for one currency.</param>
    public static void Tween(Vector2 origin, IReadOnlyDictionary<string, int> resources, int limit, float timeFlying, float timeStep)
    {
        if (Resolver.Find<IVFXSystem>() is not { } effects) return;
        foreach (var (code, amount) in resources)
            effects.PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, code, origin, Math.Min(amount, limit), timeFlying, timeStep);
    }
}
