using System.Globalization;

namespace Spindrift.Framework;

/// <summary>Shows a timer with a configurable format, which has six placeholders: three numbers, each followed by its unit.</summary>
public abstract class TimerViewLogic : Countdown
{
    public const string FORMAT_STRING = "00";

    /// <summary>Used instead of the units when they are disabled.</summary>
    public string separator = "";

    /// <summary>Whether to show only the largest unit.</summary>
    public bool shortTimer;

    public bool useTimeLocalization = true;

    /// <summary>The key of the format. "timer_format" separates its two numbers by a space, "timer_format_full" joins all three.</summary>
    public string localizedFormatKey = "timer_format";

    /// <summary>Whether to show days and hours above <see cref="hoursToRound"/>, and hours, minutes and seconds below it.</summary>
    public bool roundToDays;

    public int hoursToRound = 24;

    /// <summary>Whether to also show units for hours, minutes and seconds.</summary>
    public bool useTimeLocalizationForRound;

    /// <summary>The format for hours, minutes and seconds; empty to use the other one.</summary>
    public string roundFormatKey = "";

    public string daysLocalizationKey = "days_icon", hoursLocalizationKey = "hours_icon", minutesLocalizationKey = "minutes_icon",
        secondsLocalizationKey = "seconds_icon";

    public ITimer? timer;

    /// <summary>Seconds to show while there is no timer.</summary>
    public int staticTime;

    public ITimer? Timer => timer;

    protected override double SecondsLeft => timer is null ? staticTime : timer.TimeToStop;

    public void Init(ITimer? timer)
    {
        this.timer = timer;
        Refresh();
    }

    public void InitStatic(int staticTime)
    {
        this.staticTime = staticTime;
        Refresh();
    }

    protected abstract override void SetLabelText(string text);

    protected override TimeLeft Split(int seconds)
    {
        if (shortTimer) return TimeLeft.Largest(seconds);
        if (!roundToDays) return TimeLeft.TwoUnits(seconds);
        return seconds > hoursToRound * 3600L ? TimeLeft.Split(seconds, TimeUnit.Days, 2) : TimeLeft.Split(seconds, TimeUnit.Hours, 3);
    }

    protected override string Write(TimeLeft time)
    {
        var isFull = time.Third != null;
        var hasMarks = isFull ? useTimeLocalizationForRound : useTimeLocalization;
        var format = isFull && !string.IsNullOrEmpty(roundFormatKey) ? roundFormatKey : localizedFormatKey;
        return Loc.Format(format,
            time.First, Mark(time.Unit, hasMarks),
            Number(time.Second, isPadded: isFull || !roundToDays), Mark(time.SecondUnit, hasMarks && !shortTimer),
            Number(time.Third, isPadded: true), isFull && hasMarks ? Mark(TimeUnit.Seconds, true) : "");
    }

    static string Number(int? number, bool isPadded) =>
        number?.ToString(isPadded ? FORMAT_STRING : "0", CultureInfo.InvariantCulture) ?? "";

    string Mark(TimeUnit unit, bool isOn) => !isOn ? separator : Loc.Get(unit switch
    {
        TimeUnit.Days => daysLocalizationKey,
        TimeUnit.Hours => hoursLocalizationKey,
        TimeUnit.Minutes => minutesLocalizationKey,
        _ => secondsLocalizationKey,
    });
}
