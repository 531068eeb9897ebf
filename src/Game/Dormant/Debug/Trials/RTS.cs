/*
 * Gathers touches and elapsed time for each zone of ring sizes, and holds the zone lookup that
 * other statistics share. The rate is worked out from both sums when it is read.
 */
using System.Numerics;
using Spindrift.DebugTools;

namespace Spindrift.Dormant;

/// <summary>Counts touches per second by ring size.</summary>
public sealed class RTS : Component
{
    public RTS_Statistic[] statistic = [];

    public static RTS? Instance => Trial.Latest<RTS>().Live();

    public void RegisterTime(float ringSize) => statistic.Count(ringSize, static zone => zone.time += Time.Delta);

    public void RegisterTouch(float ringSize) => statistic.Count(ringSize, static zone => zone.touches++);

    protected override void Wake() => Trial.Latest<RTS>() = this;
}

public class RTS_Statistic
{
    /// <summary>
    /// X is the lower and Y the upper bound of the size.
    /// </summary>
    public Vector2 ringSizeZone;
    public int touches;
    public float time;

    /// <summary>
    /// 12 touches in 8 seconds give 1.5; before any time is counted the rate is 0.
    /// </summary>
    public float tps => time > 0 ? touches / time : 0;
}

static class RingSizeZones
{
    /// <summary>Counts in every zone that contains the size.</summary>
    public static void Count<T>(this T[] zones, float ringSize, Action<T> count) where T : RTS_Statistic
    {
        foreach (var zone in zones)
            if (zone.ringSizeZone.Holds(ringSize)) count(zone);
    }
}
