/*
 * Turns a period into its length, key and time to reset, asking InfiniteClock's week methods for
 * Week and its day methods for any other value.
 */
namespace Spindrift.Modes;

public enum InfiniteLeaderboardPeriod
{
    Day = 0,
    Week = 1,
}

/// <summary>The schedule of periods, for code shared by days and weeks.</summary>
public static class Periods
{
    public static readonly InfiniteLeaderboardPeriod[] Both = [InfiniteLeaderboardPeriod.Day, InfiniteLeaderboardPeriod.Week];

    public static bool IsWeek(this InfiniteLeaderboardPeriod period) => period == InfiniteLeaderboardPeriod.Week;

    public static int Days(this InfiniteLeaderboardPeriod period) => period.IsWeek() ? 7 : 1;

    /// <summary>
    /// Callers compare this with a stored key to tell whether cached rows or an unsent score still
    /// belong to the current period.
    /// </summary>
    public static string Key(this InfiniteLeaderboardPeriod period, DateTime utc) =>
        period.IsWeek() ? InfiniteClock.WeekKey(utc) : InfiniteClock.DayKey(utc);

    public static TimeSpan TimeToReset(this InfiniteLeaderboardPeriod period, DateTime utc) =>
        period.IsWeek() ? InfiniteClock.TimeToWeekReset(utc) : InfiniteClock.TimeToDayReset(utc);
}
