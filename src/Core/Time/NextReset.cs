namespace Spindrift.Core;

/// <summary>The hour of the local day at which something daily begins anew. All times are local ones of the game's clock.</summary>
public sealed class NextReset(int hour)
{
    public static readonly NextReset Midnight = new(0);

    /// <summary>The first reset from now on.</summary>
    public DateTime Next => After(DateTimeProvider.Now);

    public double SecondsLeft => SecondsUntilDue(DateTimeProvider.Now);

    /// <summary>The first reset that is later than the moment. One in universal time is made local first.</summary>
    public DateTime After(DateTime moment)
    {
        if (moment.Kind == DateTimeKind.Utc) moment = DateTimeProvider.ToLocal(moment);
        var reset = moment.Date.Ticks + hour * TimeSpan.TicksPerHour;
        if (reset <= moment.Ticks) reset += TimeSpan.TicksPerDay;
        return new(Math.Min(reset, DateTime.MaxValue.Ticks), DateTimeKind.Local);
    }

    /// <summary>A reset has passed since the claim. With the clock set back it waits until that has caught up.</summary>
    /// <param name="lastClaim"><see cref="DateTime.MinValue"/> for never.</param>
    public bool IsDue(DateTime lastClaim) => SecondsUntilDue(lastClaim) == 0;

    /// <summary>0 once it is due.</summary>
    public double SecondsUntilDue(DateTime lastClaim) => Math.Max(0, (After(lastClaim) - DateTimeProvider.Now).TotalSeconds);
}
