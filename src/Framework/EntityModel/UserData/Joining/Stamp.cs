using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Converts times from several devices to comparable numbers. A time in the future comes from a wrong clock: it counts as earlier than all
/// others, but later than never. One day is tolerated for differences in clocks and time zones.
/// </summary>
public static class Stamp
{
    const long Never = long.MinValue;

    static readonly long s_mostSeconds = (DateTime.MaxValue - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    public static long Of(DateTime moment, DateTime utcNow) =>
        moment.Ticks == 0 ? Never : moment.Ticks > utcNow.Ticks + TimeSpan.TicksPerDay ? -moment.Ticks : moment.Ticks;

    /// <param name="seconds">Unix seconds; 0 or less means never.</param>
    public static long OfUnix(long seconds, DateTime utcNow) =>
        seconds <= 0 ? Never : Of(DateTime.UnixEpoch.AddSeconds(Math.Min(seconds, s_mostSeconds)), utcNow);

    /// <summary>Converts a time written as in records, or as Unix seconds. An unreadable one counts as never.</summary>
    public static long Of(string? text, DateTime utcNow) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out var seconds) ? OfUnix(seconds, utcNow)
        : DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var moment) ? Of(moment, utcNow)
        : Never;

    public static string Later(string? one, string? other, DateTime utcNow)
    {
        var order = Of(one, utcNow).CompareTo(Of(other, utcNow));
        if (order == 0) order = string.CompareOrdinal(one, other);
        return (order >= 0 ? one : other) ?? "";
    }
}
