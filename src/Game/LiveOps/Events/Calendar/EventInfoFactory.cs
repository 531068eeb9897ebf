/*
 * Turns one calendar entry into a yearly period if it has the fixed key, else into one counted in
 * days of the cycle. The calendar skips entries that fail with format, overflow or argument
 * exceptions; another kind would abort its reading.
 */
using System.Globalization;

namespace Spindrift.LiveOps;

/// <summary>
/// Reads a period such as <c>{ "name": "race", "start": "4 16:00:00", "end": "7 16:00:00" }</c>, in days of the cycle, or <c>{ "fixed":
/// "winter", "start": "25.12.", "end": "5.1." }</c>. Anything else throws.
/// </summary>
public static class EventInfoFactory
{
    public const string FIXED_EVENT = "fixed";

    public static BaseEventInfo Create(GameParametersCollection data)
    {
        if (data.HasKey(FIXED_EVENT))
        {
            var (start, end) = (Date(data.GetString("start", "")), Date(data.GetString("end", "")));
            // Both dates get the current year, so 25.12. to 5.1. would end before it starts
            // without the added year.
            return new FixedEventInfo(data.GetString(FIXED_EVENT, ""), start, end < start ? end.AddYears(1) : end);
        }

        if (data.GetString("name", "") is not { Length: > 0 } name) throw new FormatException("It names no event");
        var (startDay, startTime) = InCycle(data.GetString("start", "0 00:00:00"));
        // Without an end, a period from "4 16:00:00" wraps and lasts until the next cycle begins.
        var (endDay, endTime) = InCycle(data.GetString("end", "0 00:00:00"));
        return new EventInfo(name, startDay, startTime, endDay, endTime);
    }

    static DateTime Date(string text) => text.Split('.') is [var day, var month, ..]
        ? new DateTime(DateTimeProvider.Now.Year, Number(month), Number(day))
        : throw new FormatException($"\"{text}\" is no day and month");

    /// <summary>
    /// The upper limit keeps later date arithmetic in range; Number already rules out negative
    /// days.
    /// </summary>
    static (int Day, TimeSpan Time) InCycle(string text) =>
        text.Split(' ') is [var day, var time] && Number(day) <= 7 * SinglePlayerEventsCalendar.MostWeeks
            ? (Number(day), TimeSpan.ParseExact(time, @"h\:m\:s", CultureInfo.InvariantCulture))
            : throw new FormatException($"\"{text}\" is no day and time");

    /// <summary>
    /// NumberStyles.None accepts digits only, so signs and spaces throw.
    /// </summary>
    static int Number(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
}
