/*
 * Collects time, touches and exits in zones of ring size, from which the rates per touch and per
 * second are worked out when they are read. Other code reports through the latest instance, and
 * every report goes to all zones that contain the given size.
 */
using Spindrift.DebugTools;

namespace Spindrift.Dormant;

/// <summary>Counts how often the ball finds the gap, by ring size. The D key logs the result.</summary>
public sealed class GateExit : Component
{
    public Gate_Statistic[] statistic = [];
    public float ring_size;

    public static GateExit? Instance => Trial.Latest<GateExit>().Live();

    /// <summary>
    /// An exit in overlapping zones is counted once for each of them, and one outside all zones is
    /// missing.
    /// </summary>
    public int exit_sum => statistic.Sum(static zone => zone.exits);

    /// <summary>
    /// Also remembers the size in ring_size, even if no zone contains it.
    /// </summary>
    public void RegisterTime(float ringSize) => statistic.Count(ring_size = ringSize, static zone => zone.time += Time.Delta);

    public void RegisterTouch(float ringSize) => statistic.Count(ringSize, static zone => zone.touches++);

    public void RegisterExit(float ringSize) => statistic.Count(ringSize, static zone => zone.exits++);

    protected override void Wake() => Trial.Latest<GateExit>() = this;

    protected override void Update()
    {
        if (!Trial.Pressed('D')) return;
        Log.Info("PERE:\n" + string.Concat(statistic.Select(static zone => zone.pere.Written("0.0000") + "\n")));
        Log.Info("EPS:\n" + string.Concat(statistic.Select(static zone => zone.eps.Written("0.0000") + "\n")));
    }
}

public sealed class Gate_Statistic : RTS_Statistic
{
    public int exits;

    /// <summary>Exits per touch.</summary>
    public float pere => touches > 0 ? (float)exits / touches : 0;

    /// <summary>Exits per second.</summary>
    public float eps => time > 0 ? exits / time : 0;
}
