using System.Globalization;

namespace Spindrift.Modes;

/// <summary>
/// The schedule of the daily modes: a day begins at 07:00 UTC, a week on Sunday. A period's key is its first date, "yyyy-MM-dd", so keys
/// sort by time.
/// </summary>
public static class InfiniteClock
{
    public enum PeriodChange
    {
        /// <summary>The same period, or a step back too small to count.</summary>
        None = 0,
        Forward = 1,
        Back = 2,
    }

    const string KeyFormat = "yyyy-MM-dd";

    public static readonly TimeSpan Offset = TimeSpan.FromHours(-7);

    sealed record Key(DateTime Date, string Text);

    /// <summary>
    /// Caches the few keys that countdowns and lobby rows request again and again. Shared by all games, since keys never differ.
    /// </summary>
    static readonly Key?[] s_keys = new Key?[64];

    public static DateTime UtcNow => DateTimeProvider.UtcNow;

    public static string DayKey() => DayKey(UtcNow);

    public static string DayKey(DateTime utc) => FormatKey(ToScheduleTime(utc));

    public static string WeekKey() => WeekKey(UtcNow);

    public static string WeekKey(DateTime utc) => DayKey(WeekStartUtc(utc));

    public static DateTime ScheduleDate(DateTime utc) => ToScheduleTime(utc).Date;

    public static DateTime DayStartUtc(DateTime utc) => ToUtc(ScheduleDate(utc));

    public static DateTime WeekStartUtc(DateTime utc) => DayStartUtc(utc).AddDays(-(int)ScheduleDate(utc).DayOfWeek);

    public static DateTime NextDayResetUtc(DateTime utc) => DayStartUtc(utc).AddDays(1);

    public static DateTime NextWeekResetUtc(DateTime utc) => WeekStartUtc(utc).AddDays(7);

    public static TimeSpan TimeToDayReset(DateTime utc) => NextDayResetUtc(utc) - AsUtc(utc);

    public static TimeSpan TimeToWeekReset(DateTime utc) => NextWeekResetUtc(utc) - AsUtc(utc);

    /// <summary>Compares a stored key with the current period. An invalid key counts as missing, or its period might never end.</summary>
    public static PeriodChange ComparePeriod(string? saved, string current, int maxIgnoredBackDays)
    {
        if (saved == current) return PeriodChange.None;
        if (ParseKey(saved) is null || string.CompareOrdinal(current, saved) > 0) return PeriodChange.Forward;
        return DaysBetween(current, saved) > maxIgnoredBackDays ? PeriodChange.Back : PeriodChange.None;
    }

    public static bool IsDayAlreadyClaimed(string dayKey, string? maxClaimedDayKey) =>
        !string.IsNullOrEmpty(maxClaimedDayKey) && string.CompareOrdinal(dayKey, maxClaimedDayKey) <= 0;

    public static string MaxClaimedDayKey(IEnumerable<InfiniteDayResult> results, string? current)
    {
        var latest = current ?? "";
        foreach (var result in results)
            if (result.claimed && string.CompareOrdinal(result.dayKey, latest) > 0) latest = result.dayKey;
        return latest;
    }

    /// <summary>Converts a time to UTC. A time of unspecified kind is taken as UTC.</summary>
    public static DateTime AsUtc(DateTime utc) =>
        utc.Kind == DateTimeKind.Local ? DateTimeProvider.ToUniversal(utc) : DateTime.SpecifyKind(utc, DateTimeKind.Utc);

    public static DateTime ToScheduleTime(DateTime utc) => DateTime.SpecifyKind(AsUtc(utc) + Offset, DateTimeKind.Unspecified);

    public static DateTime ToUtc(DateTime scheduleTime) => DateTime.SpecifyKind(scheduleTime - Offset, DateTimeKind.Utc);

    public static string FormatKey(DateTime scheduleTime)
    {
        var date = scheduleTime.Date;
        ref var slot = ref s_keys[date.Ticks / TimeSpan.TicksPerDay % s_keys.Length];
        if (slot is not { } key || key.Date != date) slot = key = new Key(date, date.ToString(KeyFormat, CultureInfo.InvariantCulture));
        return key.Text;
    }

    /// <summary>The date of a key; null if the text is not a date.</summary>
    public static DateTime? ParseKey(string? key) =>
        DateTime.TryParseExact(key, KeyFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;

    /// <summary>Days between two keys; 0 if either is not a date.</summary>
    public static int DaysBetween(string? from, string? to) => (ParseKey(to) - ParseKey(from))?.Days ?? 0;
}
