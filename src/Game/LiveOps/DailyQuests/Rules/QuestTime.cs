using System.Globalization;

namespace Spindrift.LiveOps;

/// <summary>Reads and writes the dates and instants of the stored record, independent of the player's language and calendar.</summary>
static class QuestTime
{
    const string DayFormat = "yyyy-MM-dd";

    internal static string DayId(DateTime day) => day.ToString(DayFormat, CultureInfo.InvariantCulture);

    internal static bool TryParseDay(string? dayId, out DateTime day) =>
        DateTime.TryParseExact(dayId, DayFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out day);

    internal static string Instant(DateTime local)
    {
        var time = DateTime.SpecifyKind(local, DateTimeKind.Unspecified);
        return new DateTimeOffset(time, DateTimeProvider.Zone.GetUtcOffset(time)).ToString("o", CultureInfo.InvariantCulture);
    }

    /// <summary>Reads an instant as local time; the earliest possible one if the text is not valid.</summary>
    internal static DateTime ParseUtc(string? instant)
    {
        if (string.IsNullOrEmpty(instant)) return DateTime.MinValue;
        DateTime.TryParse(instant, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var time);
        return time.Kind == DateTimeKind.Utc ? DateTimeProvider.ToLocal(time) : time;
    }

    /// <summary>The stored instant of a claim, corrected by <see cref="StoredTime.Claim(DateTime)"/>.</summary>
    internal static string Claim(string? instant) =>
        ParseUtc(instant) is var time && StoredTime.Claim(time) is var claim && claim != time ? Instant(claim) : instant ?? "";

    internal static double SecondsSince(string? instant) => (DateTimeProvider.Now - ParseUtc(instant)).TotalSeconds;
}
