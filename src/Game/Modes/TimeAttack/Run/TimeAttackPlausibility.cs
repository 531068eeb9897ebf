namespace Spindrift.Modes;

/// <summary>Excludes impossible results from the tables. They still pay coins and keys.</summary>
public static class TimeAttackPlausibility
{
    public static bool Check(long resultMs, int rings, TimeAttackConfig config, out string? reason)
    {
        reason = resultMs > config.MaxRunMs ? "max_time"
            : config.MinSecondsPerRing > 0 && resultMs / 1000.0 / config.MinSecondsPerRing < rings ? "rings_per_second"
            : null;
        return reason is null;
    }
}
