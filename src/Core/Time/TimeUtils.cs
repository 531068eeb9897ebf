using System.Globalization;

namespace Spindrift.Core;

/// <summary>Unix timestamps in seconds, and the date texts of stored profiles and tuning documents.</summary>
public static class TimeUtils
{
    public const int MINUTE_SECONDS = 60, HOUR_SECONDS = 60 * MINUTE_SECONDS, DAY_SECONDS = 24 * HOUR_SECONDS;

    const string MySqlFormat = "yyyy-MM-dd HH:mm:ss", NoDate = "0001-01-01 00:00:00";

    /// <summary>The login knows no more distant time zones.</summary>
    const int MostHours = 12;

    public static readonly DateTime UnixEpochDateTime = DateTime.UnixEpoch;

    /// <summary>Now, by the game's clock.</summary>
    public static int GetUnixTimeStamp() => DateTime2UnixTimeStamp(DateTimeProvider.UtcNow);

    /// <summary>Takes the value as it reads: a local time counts as if it were universal.</summary>
    public static int DateTime2UnixTimeStamp(DateTime value) => (int)((value.Ticks - UnixEpochDateTime.Ticks) / TimeSpan.TicksPerSecond);

    public static DateTime UnixTimeStamp2DateTime(int seconds) => UnixEpochDateTime.AddSeconds(seconds);

    /// <summary>In a format for dates, such as "HH:mm:ss" for less than a day.</summary>
    public static string TimeSpanToString(TimeSpan duration, string format) =>
        (new DateTime(2000, 1, 1, 0, 0, 0, DateTimeKind.Utc) + duration).ToString(format, CultureInfo.CurrentCulture);

    /// <summary>As "HH:mm:ss", where the hours go beyond 24.</summary>
    public static string Clock(TimeSpan duration) =>
        duration < TimeSpan.Zero ? "00:00:00" : $"{(long)duration.TotalHours:00}:{duration.Minutes:00}:{duration.Seconds:00}";

    /// <summary>A local time, written like "2024-05-01 13:45:00". Throws for any other text.</summary>
    public static DateTime ParseMySQLDateTime(string text) =>
        DateTime.ParseExact(text, MySqlFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal);

    public static string DateTimeToMySQLString(DateTime value) => value.ToString(MySqlFormat, CultureInfo.InvariantCulture);

    /// <summary>The same text or any that the player's country uses; else the smallest date.</summary>
    public static DateTime TryParseDateTime(string? text)
    {
        if (text == NoDate) return DateTime.MinValue;
        return DateTime.TryParseExact(text, MySqlFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out var value)
            || DateTimeProvider.TryParse(text, CultureInfo.CurrentCulture, out value)
            ? value
            : DateTime.MinValue;
    }

    /// <summary>Whole hours by which the player's time zone is ahead.</summary>
    public static int UTCOffset() =>
        Math.Clamp(DateTimeProvider.Zone.GetUtcOffset(DateTimeProvider.UtcNow).Hours, -MostHours, MostHours);
}
