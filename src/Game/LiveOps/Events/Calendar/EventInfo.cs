namespace Spindrift.LiveOps;

/// <summary>
/// A period of the calendar in which an event runs. Its methods expect the first day of the current cycle as the zero day.
/// </summary>
public abstract class BaseEventInfo(string name)
{
    public readonly string name = name;

    public abstract TimeSpan GetLength(int weeksInterval);

    public abstract DateTime GetRealStartTime(DateTime zeroDay, int calendarDay, int weeksInterval, DateTime currentDate);

    public abstract DateTime GetRealEndDateTime(DateTime zeroDay, int calendarDay, int weeksInterval, DateTime currentDate);

    public abstract bool ItsShowTime(DateTime currentDate, int calendarDay, TimeSpan time);
}

/// <summary>A period in every cycle. If it ends before it starts, it continues into the next cycle.</summary>
public sealed class EventInfo(string name, int startDay, TimeSpan startTime, int endDay, TimeSpan endTime) : BaseEventInfo(name)
{
    public readonly int startDay = startDay, endDay = endDay;
    public readonly TimeSpan startTime = startTime, endTime = endTime;

    public bool IsOutOfRangeEvent => endDay < startDay || (endDay == startDay && endTime < startTime);

    /// <summary>The rest of the cycle outside a period.</summary>
    public static EventInfo Invert(EventInfo info) => new(info.name, info.endDay, info.endTime, info.startDay, info.startTime);

    public override TimeSpan GetLength(int weeksInterval) =>
        TimeSpan.FromDays(endDay - startDay + (IsOutOfRangeEvent ? 7 * weeksInterval : 0)) + endTime - startTime;

    public override DateTime GetRealStartTime(DateTime zeroDay, int calendarDay, int weeksInterval, DateTime currentDate) =>
        zeroDay.AddDays(startDay + (startDay < calendarDay ? 7 * weeksInterval : 0)) + startTime;

    /// <summary>The end of the period. One that ends and starts on the same day ends in the next cycle, once it has started.</summary>
    public override DateTime GetRealEndDateTime(DateTime zeroDay, int calendarDay, int weeksInterval, DateTime currentDate)
    {
        var isPast = endDay < calendarDay || (IsOutOfRangeEvent && endDay == calendarDay && endTime <= currentDate.TimeOfDay);
        return zeroDay.AddDays(endDay + (isPast ? 7 * weeksInterval : 0)) + endTime;
    }

    public override bool ItsShowTime(DateTime currentDate, int calendarDay, TimeSpan time)
    {
        // At the exact end of a wrapping period the rest of the cycle has not begun, yet the period is over.
        if (IsOutOfRangeEvent)
            return !(calendarDay == endDay && time == endTime) && !Invert(this).ItsShowTime(currentDate, calendarDay, time);
        if (calendarDay < startDay || calendarDay > endDay) return false;
        if (calendarDay == endDay) return time < endTime && (startDay < endDay || startTime <= time);
        return calendarDay > startDay || startTime < time;
    }
}

/// <summary>A period on the same dates of every year.</summary>
public sealed class FixedEventInfo(string name, DateTime start, DateTime end) : BaseEventInfo(name)
{
    public override TimeSpan GetLength(int weeksInterval) => end - start;

    public override DateTime GetRealStartTime(DateTime zeroDay, int calendarDay, int weeksInterval, DateTime currentDate) =>
        start.AddYears(YearsTo(currentDate));

    public override DateTime GetRealEndDateTime(DateTime zeroDay, int calendarDay, int weeksInterval, DateTime currentDate) =>
        end.AddYears(YearsTo(currentDate));

    public override bool ItsShowTime(DateTime currentDate, int calendarDay, TimeSpan time) =>
        currentDate + time <= end.AddYears(YearsTo(currentDate + time));

    /// <summary>Years from the first period to the one that started last.</summary>
    int YearsTo(DateTime instant) => instant.Year - start.Year - (start.AddYears(instant.Year - start.Year) > instant ? 1 : 0);
}
