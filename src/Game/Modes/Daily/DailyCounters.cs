namespace Spindrift.Modes;

/// <summary>
/// Detects when daily or weekly counters must be reset: <c>if (DailyCounters.TurnDay(ref state.dayKey, today)) state.entries = 0;</c>
/// Setting the clock back by one period has no effect, so nothing can be earned twice that way.
/// </summary>
public static class DailyCounters
{
    public const int IgnoredDays = 1, IgnoredWeekDays = 7;

    /// <summary>Returns whether a new day has begun, and updates the stored key. Works with keys of either calendar.</summary>
    public static bool TurnDay(ref string stored, string today) => Turn(ref stored, today, IgnoredDays) != InfiniteClock.PeriodChange.None;

    public static bool TurnWeek(ref string stored, string thisWeek) =>
        Turn(ref stored, thisWeek, IgnoredWeekDays) != InfiniteClock.PeriodChange.None;

    public static InfiniteClock.PeriodChange Turn(ref string stored, string current, int maxIgnoredBackDays)
    {
        var change = InfiniteClock.ComparePeriod(stored, current, maxIgnoredBackDays);
        if (change != InfiniteClock.PeriodChange.None) stored = current;
        return change;
    }
}
