namespace Spindrift.Kit;

/// <summary>Units of time. The value of each is its number of seconds.</summary>
public enum TimeUnit
{
    Seconds = 1,
    Minutes = 60,
    Hours = 3600,
    Days = 86400,
}

/// <summary>
/// A duration as it is shown: a number of one unit and the remainder in the next smaller ones. Durations that look alike are equal.
/// </summary>
public readonly record struct TimeLeft(TimeUnit Unit, int First, int? Second = null, int? Third = null)
{
    public TimeUnit SecondUnit => Below(Unit);

    /// <summary>Whole seconds, rounded up, so that 0 is shown only when the time is over.</summary>
    public static int Whole(double seconds) => seconds > 0 ? (int)Math.Min(Math.Ceiling(seconds), int.MaxValue) : 0;

    /// <summary>Splits a time into days and hours, hours and minutes, or minutes and seconds.</summary>
    public static TimeLeft TwoUnits(int seconds) => Split(seconds, UnitOf(Math.Max(seconds, 60)), 2);

    /// <summary>Shows a time in the largest unit of which there is more than one: a whole day is still 24 hours.</summary>
    public static TimeLeft Largest(int seconds) => Split(seconds, UnitOf(seconds - 1), 1);

    /// <summary>Shows a time as minutes and seconds, with hours before them if there are any.</summary>
    public static TimeLeft Clock(int seconds) => seconds < 3600 ? Split(seconds, TimeUnit.Minutes, 2) : Split(seconds, TimeUnit.Hours, 3);

    /// <summary>Splits a time into one, two or three numbers, from a unit downwards.</summary>
    public static TimeLeft Split(int seconds, TimeUnit unit, int numbers)
    {
        int first = (int)unit, second = (int)Below(unit), third = (int)Below(Below(unit));
        return new(unit, seconds / first, numbers > 1 ? seconds % first / second : null, numbers > 2 ? seconds % second / third : null);
    }

    static TimeUnit UnitOf(int seconds) => seconds switch
    {
        >= (int)TimeUnit.Days => TimeUnit.Days,
        >= (int)TimeUnit.Hours => TimeUnit.Hours,
        >= (int)TimeUnit.Minutes => TimeUnit.Minutes,
        _ => TimeUnit.Seconds,
    };

    static TimeUnit Below(TimeUnit unit) => UnitOf((int)unit - 1);
}
