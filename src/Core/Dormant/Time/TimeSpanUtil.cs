/*
 * Turns a number of seconds into a short localized text, and converts numbers between units of
 * time. GetDateLabel rejects zero and negative durations, lets GetDateValues choose the unit and
 * its localized name, and joins the two with or without a template. GetDateValues tries weeks,
 * days and hours in that order and falls back on a clock text, which it marks with the amount 0.
 * The conversions do not depend on each other; they go through TimeSpan and so share its range and
 * its step of 100 nanoseconds.
 */
using System.Globalization;
using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Formats durations for players, and converts them to other units.</summary>
public static class TimeSpanUtil
{
    /// <summary>
    /// Its kind is Utc, which times keep that are made by adding to it.
    /// </summary>
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    /// <summary>
    /// A duration as text, such as "3 days". A template gets the number and the unit, or just
    /// minutes and seconds when less than an hour is left. Null when no time is left.
    /// </summary>
    public static string? GetDateLabel(double seconds, bool round, string? template = null)
    {
        if (seconds <= 0) return null;
        var (amount, label) = GetDateValues(seconds, round);
        var culture = CultureInfo.CurrentCulture;
        // The amount 0 marks a clock text, which needs no unit: 90 seconds give "01:30", and a
        // template gets that as {0}.
        if (amount == 0) return string.IsNullOrEmpty(template) ? label : string.Format(culture, template, label);
        // A translation that exists but is empty suppresses the label. A missing one does not,
        // since Text then returns the key.
        if (label == "") return null;
        return string.IsNullOrEmpty(template)
            ? string.Create(CultureInfo.InvariantCulture, $"{amount} {label}")
            : string.Format(culture, template, amount, label);
    }

    /// <summary>
    /// A duration in its largest unit, with the unit's name. Weeks are always rounded, others on
    /// request. Below an hour the amount is 0 and the label contains minutes and seconds.
    /// </summary>
    public static (int Amount, string Label) GetDateValues(double seconds, bool round)
    {
        var duration = TimeSpan.FromSeconds(seconds);
        var totalDays = (float)duration.TotalDays;
        var weeks = (int)MathF.Round(totalDays / 7);
        // Exactly 6 days would round to 1 week (0.86) but stay 6 days because of the first
        // condition. 10 days (1.43) become 1 week, 11 days (1.57) become 2.
        if (duration.TotalDays > 6 && weeks >= 1)
            return (weeks, Text(weeks <= 2 ? "week_1_time" : weeks <= 4 ? "week_234_time" : "week_n_time"));
        // Halves round to the even number, so 36 hours and 60 hours both give 2 days. 12 hours
        // round to 0 and go on to the hours.
        var days = round ? (int)MathF.Round(totalDays) : duration.Days;
        if (days >= 1) return (days, Text(days == 1 ? "day_time" : days <= 4 ? "days_2_4_time" : "days_time"));
        // Hours omits whole days, but without rounding none are left here. With rounding, 31
        // minutes become 1 hour, while 30 minutes become 0 and end as a clock text.
        var hours = round ? (int)MathF.Round((float)duration.TotalHours) : duration.Hours;
        if (hours >= 1) return (hours, Text(hours == 1 ? "hour_time" : hours % 10 is >= 2 and <= 4 ? "hours_2_4_time" : "hours_time"));
        // Fractions of a second are cut off: 59.9 seconds give "00:59".
        return (0, duration.ToString(@"mm\:ss", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Negative numbers give times before 1970. A result outside the range of DateTime throws.
    /// </summary>
    public static DateTime FromMillisecondsSinceUnixEpoch(long milliseconds) => UnixEpoch.AddMilliseconds(milliseconds);

    /// <summary>Milliseconds from the Unix epoch to a time.</summary>
    public static double GetUtcOffset(DateTime value) => (DateTimeProvider.ToUniversal(value) - UnixEpoch).TotalMilliseconds;

    /// <summary>
    /// Here and in the conversions below, NaN and values beyond the range of TimeSpan throw.
    /// </summary>
    public static double ConvertMillisecondsToDays(double milliseconds) => TimeSpan.FromMilliseconds(milliseconds).TotalDays;

    public static double ConvertSecondsToDays(double seconds) => TimeSpan.FromSeconds(seconds).TotalDays;

    public static double ConvertMinutesToDays(double minutes) => TimeSpan.FromMinutes(minutes).TotalDays;

    /// <summary>
    /// The total keeps the fraction: 36 hours give 1.5 days.
    /// </summary>
    public static double ConvertHoursToDays(double hours) => TimeSpan.FromHours(hours).TotalDays;

    public static double ConvertMillisecondsToHours(double milliseconds) => TimeSpan.FromMilliseconds(milliseconds).TotalHours;

    public static double ConvertSecondsToHours(double seconds) => TimeSpan.FromSeconds(seconds).TotalHours;

    public static double ConvertMinutesToHours(double minutes) => TimeSpan.FromMinutes(minutes).TotalHours;

    public static double ConvertDaysToHours(double days) => TimeSpan.FromDays(days).TotalHours;

    public static double ConvertMillisecondsToMinutes(double milliseconds) => TimeSpan.FromMilliseconds(milliseconds).TotalMinutes;

    public static double ConvertSecondsToMinutes(double seconds) => TimeSpan.FromSeconds(seconds).TotalMinutes;

    public static double ConvertHoursToMinutes(double hours) => TimeSpan.FromHours(hours).TotalMinutes;

    public static double ConvertDaysToMinutes(double days) => TimeSpan.FromDays(days).TotalMinutes;

    public static double ConvertMillisecondsToSeconds(double milliseconds) => TimeSpan.FromMilliseconds(milliseconds).TotalSeconds;

    public static double ConvertMinutesToSeconds(double minutes) => TimeSpan.FromMinutes(minutes).TotalSeconds;

    public static double ConvertHoursToSeconds(double hours) => TimeSpan.FromHours(hours).TotalSeconds;

    public static double ConvertDaysToSeconds(double days) => TimeSpan.FromDays(days).TotalSeconds;

    public static double ConvertSecondsToMilliseconds(double seconds) => TimeSpan.FromSeconds(seconds).TotalMilliseconds;

    public static double ConvertMinutesToMilliseconds(double minutes) => TimeSpan.FromMinutes(minutes).TotalMilliseconds;

    public static double ConvertHoursToMilliseconds(double hours) => TimeSpan.FromHours(hours).TotalMilliseconds;

    public static double ConvertDaysToMilliseconds(double days) => TimeSpan.FromDays(days).TotalMilliseconds;

    static string Text(string key) => Localization.Get(key) ?? key;
}
