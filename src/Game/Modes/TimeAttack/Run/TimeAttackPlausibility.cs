namespace Spindrift.Modes;

/// <summary>Keeps results that nobody can have played out of the tables. They pay their coins and keys all the same.</summary>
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
