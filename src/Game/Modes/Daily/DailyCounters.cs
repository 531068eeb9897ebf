namespace Spindrift.Modes;

/// <summary>
/// When the counters of a day or a week begin anew: <c>if (DailyCounters.TurnDay(ref state.dayKey, today)) state.entries = 0;</c>
/// A clock that is set back by one period changes nothing, so turning it to and fro gives nothing twice.
/// </summary>
public static class DailyCounters
{
    public const int IgnoredDays = 1, IgnoredWeekDays = 7;

    /// <summary>Whether another day has begun; the stored key then names it. The key may be of either calendar.</summary>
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
