using System.Globalization;

namespace Spindrift.Core;

/// <summary>Unix timestamps in seconds, and dates as text in stored profiles and tuning documents.</summary>
public static class TimeUtils
{
    public const int MINUTE_SECONDS = 60, HOUR_SECONDS = 60 * MINUTE_SECONDS, DAY_SECONDS = 24 * HOUR_SECONDS;

    const string MySqlFormat = "yyyy-MM-dd HH:mm:ss", NoDate = "0001-01-01 00:00:00";

    /// <summary>The largest offset from UTC, in hours, that the login accepts.</summary>
    const int MostHours = 12;

    public static readonly DateTime UnixEpochDateTime = DateTime.UnixEpoch;

    /// <summary>The current time of the game's clock.</summary>
    public static int GetUnixTimeStamp() => DateTime2UnixTimeStamp(DateTimeProvider.UtcNow);

    /// <summary>Converts a time as it reads: a local time is treated as if it were universal.</summary>
    public static int DateTime2UnixTimeStamp(DateTime value) => (int)((value.Ticks - UnixEpochDateTime.Ticks) / TimeSpan.TicksPerSecond);

    public static DateTime UnixTimeStamp2DateTime(int seconds) => UnixEpochDateTime.AddSeconds(seconds);

    /// <summary>Formats a duration of less than a day like a time of day, such as "HH:mm:ss".</summary>
    public static string TimeSpanToString(TimeSpan duration, string format) =>
        (new DateTime(2000, 1, 1, 0, 0, 0, DateTimeKind.Utc) + duration).ToString(format, CultureInfo.CurrentCulture);

    /// <summary>Formats a duration as "HH:mm:ss", with hours beyond 24.</summary>
    public static string Clock(TimeSpan duration) =>
        duration < TimeSpan.Zero ? "00:00:00" : $"{(long)duration.TotalHours:00}:{duration.Minutes:00}:{duration.Seconds:00}";

    /// <summary>Reads a local time such as "2024-05-01 13:45:00". Throws for any other format.</summary>
    public static DateTime ParseMySQLDateTime(string text) =>
        DateTime.ParseExact(text, MySqlFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal);

    public static string DateTimeToMySQLString(DateTime value) => value.ToString(MySqlFormat, CultureInfo.InvariantCulture);

    /// <summary>
    /// Reads a local time such as "2024-05-01 13:45:00", or in a format of the player's country. Returns the smallest date when that fails.
    /// </summary>
    public static DateTime TryParseDateTime(string? text)
    {
        if (text == NoDate) return DateTime.MinValue;
        return DateTime.TryParseExact(text, MySqlFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out var value)
            || DateTimeProvider.TryParse(text, CultureInfo.CurrentCulture, out value)
            ? value
            : DateTime.MinValue;
    }

    /// <summary>The offset of the player's time zone from UTC in whole hours.</summary>
    public static int UTCOffset() =>
        Math.Clamp(DateTimeProvider.Zone.GetUtcOffset(DateTimeProvider.UtcNow).Hours, -MostHours, MostHours);
}
