namespace Spindrift.Modes;

/// <summary>The player's local day, from midnight to midnight. Tables use the other calendar, <see cref="InfiniteClock"/>.</summary>
public static class TimeAttackClock
{
    public static DateTime UtcNow => InfiniteClock.UtcNow;

    public static DateTime AsUtc(DateTime utc) => InfiniteClock.AsUtc(utc);

    public static DateTime LocalDate(DateTime utc) => DateTimeProvider.ToLocal(AsUtc(utc)).Date;

    public static string LocalDayKey(DateTime utc) => InfiniteClock.FormatKey(LocalDate(utc));

    /// <summary>
    /// The real time until local midnight, even if daylight saving time changes before. Where midnight occurs twice, the first one counts.
    /// </summary>
    public static TimeSpan TimeToLocalMidnight(DateTime utc) =>
        new(Math.Max(0, (DateTimeProvider.FirstUniversal(LocalDate(utc).AddDays(1)) - AsUtc(utc)).Ticks));
}
