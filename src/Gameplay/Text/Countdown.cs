using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

public enum TimeForm
{
    /// <summary>Two units: "2d 05h", "5h 07m", "7m 09s".</summary>
    TwoUnits,

    /// <summary>The largest unit: "2d", "5h", "7m", "9s".</summary>
    Largest,

    /// <summary>A clock: "53:07:09", "07:09".</summary>
    Clock,
}

/// <summary>Shows the time left in the label or part on its object. The text is only made when it changes.</summary>
public class Countdown : Component
{
    public Func<double>? Seconds;

    /// <summary>
    /// Called once when the time is over, even if it ran out while hidden, or started again in its last second, as a day does.
    /// </summary>
    public Action? Ended;

    public TimeForm Form;

    /// <summary>The key of a text around the time; empty for none.</summary>
    public string Key = "";

    public TextLine Line;

    readonly Follower _follower;
    int _left;
    bool _hasEnded;

    public Countdown() => _follower = this.Follow(() => SetLabelText(Write(Split(_left)))).Language().Value(() => Split(_left));

    protected virtual double SecondsLeft => Seconds?.Invoke() ?? 0;

    /// <summary>Formats the time left, for places where it does not count down.</summary>
    public static string Text(double seconds, TimeForm form = TimeForm.TwoUnits) => Text(Split(TimeLeft.Whole(seconds), form), form);

    /// <summary>Updates the text after a change of the settings.</summary>
    public void Refresh()
    {
        _left = TimeLeft.Whole(SecondsLeft);
        _follower.Refresh();
    }

    protected virtual TimeLeft Split(int seconds) => Split(seconds, Form);

    protected virtual string Write(TimeLeft time) => Key == "" ? Text(time, Form) : Loc.Format(Key, Text(time, Form));

    protected virtual void SetLabelText(string text) => Object.Write(Line, text);

    protected override void Enable() => _left = TimeLeft.Whole(SecondsLeft);

    protected override void Update()
    {
        (var before, _left) = (_left, TimeLeft.Whole(SecondsLeft));
        var ends = !_hasEnded && (_left == 0 || before <= 1 && _left > before);
        _hasEnded = _left == 0;
        if (ends) Events.Tell(Ended);
    }

    static TimeLeft Split(int seconds, TimeForm form) => form switch
    {
        TimeForm.Largest => TimeLeft.Largest(seconds),
        TimeForm.Clock => TimeLeft.Clock(seconds),
        _ => TimeLeft.TwoUnits(seconds),
    };

    static string Text(TimeLeft time, TimeForm form) => form switch
    {
        TimeForm.Largest => $"{time.First}{Mark(time.Unit)}",
        TimeForm.Clock => time.Third is null ? $"{time.First:00}:{time.Second:00}" : $"{time.First}:{time.Second:00}:{time.Third:00}",
        _ => Loc.Format("timer_format", time.First, Mark(time.Unit), $"{time.Second:00}", Mark(time.SecondUnit)),
    };

    /// <summary>The text behind a number of this unit.</summary>
    public static string Mark(TimeUnit unit) => unit switch
    {
        TimeUnit.Days => Loc.Get("days_icon"),
        TimeUnit.Hours => Loc.Get("hours_icon"),
        TimeUnit.Minutes => Loc.Get("minutes_icon"),
        _ => Loc.Get("seconds_icon"),
    };
}
