namespace Spindrift.Core;

/// <summary>The hour of the local day at which something daily restarts. All times are local times of the game's clock.</summary>
public sealed class NextReset(int hour)
{
    public static readonly NextReset Midnight = new(0);

    /// <summary>The next reset from now.</summary>
    public DateTime Next => After(DateTimeProvider.Now);

    public double SecondsLeft => SecondsUntilDue(DateTimeProvider.Now);

    /// <summary>The first reset after a moment. A universal time is converted to local time first.</summary>
    public DateTime After(DateTime moment)
    {
        if (moment.Kind == DateTimeKind.Utc) moment = DateTimeProvider.ToLocal(moment);
        var reset = moment.Date.Ticks + hour * TimeSpan.TicksPerHour;
        if (reset <= moment.Ticks) reset += TimeSpan.TicksPerDay;
        return new(Math.Min(reset, DateTime.MaxValue.Ticks), DateTimeKind.Local);
    }

    /// <summary>
    /// Whether there was a reset since the last claim. If the clock was set back, it is not due until that time is reached again.
    /// </summary>
    /// <param name="lastClaim"><see cref="DateTime.MinValue"/> for never.</param>
    public bool IsDue(DateTime lastClaim) => SecondsUntilDue(lastClaim) == 0;

    /// <summary>Seconds until it is due; 0 when it is.</summary>
    public double SecondsUntilDue(DateTime lastClaim) => Math.Max(0, DateTimeProvider.Until(After(lastClaim)).TotalSeconds);
}
