using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Days and moments of several devices, as numbers to compare. One that lies ahead comes from a clock that was wrong: it counts as older
/// than all others, but as more than never. A day is left for clocks and time zones that differ.
/// </summary>
public static class Stamp
{
    const long Never = long.MinValue;

    static readonly long s_mostSeconds = (DateTime.MaxValue - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    public static long Of(DateTime moment, DateTime utcNow) =>
        moment.Ticks == 0 ? Never : moment.Ticks > utcNow.Ticks + TimeSpan.TicksPerDay ? -moment.Ticks : moment.Ticks;

    /// <param name="seconds">0 or less for never.</param>
    public static long OfUnix(long seconds, DateTime utcNow) =>
        seconds <= 0 ? Never : Of(DateTime.UnixEpoch.AddSeconds(Math.Min(seconds, s_mostSeconds)), utcNow);

    /// <summary>Of a text as records write them, or of Unix seconds. One that cannot be read counts as never.</summary>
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
