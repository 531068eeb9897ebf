/*
 * Splits the remaining whole seconds over three labels in a row, with the colons belonging to the
 * minutes and seconds. The static constructor prepares the strings for 0 to 59, and Update assigns
 * them only when the value differs from _shown, which is -1 before the first update.
 */
using System.Globalization;

namespace Spindrift.Framework;

/// <summary>A permanent clock in the form "09:41:20", which updates every second without allocating.</summary>
public sealed class TickingClock : Component
{
    static readonly string[] s_digits = new string[60], s_sixtieths = new string[60];

    readonly Label _hours, _minutes, _seconds;
    readonly Func<double> _secondsLeft;
    int _shown = -1;

    static TickingClock()
    {
        for (var n = 0; n < 60; n++) s_sixtieths[n] = ":" + (s_digits[n] = n.ToString("00", CultureInfo.InvariantCulture));
    }

    public TickingClock(TextStyle style, Func<double> secondsLeft) =>
        (_hours, _minutes, _seconds, _secondsLeft) = (style.Says(), style.Says(), style.Says(), secondsLeft);

    public string Text => _hours.Text + _minutes.Text + _seconds.Text;

    /// <summary>The last part of a time, such as ":07": the remainder after division by 60.</summary>
    public static string Sixtieth(long count) => s_sixtieths[count % 60];

    public SceneObject Build(Box box) =>
        this.In(box, _hours.In(Box.Fit()), _minutes.In(Box.Fit()), _seconds.In(Box.Fit())).With(new Row());

    protected override void Enable() => Update();

    protected override void Update()
    {
        var left = TimeLeft.Whole(_secondsLeft());
        var hours = left / TimeUtils.HOUR_SECONDS;
        // The test for a negative value is needed because -1 divided by an hour is 0, which would
        // leave the hours empty below one hour. From 60 hours on, the table has no entry and the
        // number is formatted.
        if (_shown < 0 || hours != _shown / TimeUtils.HOUR_SECONDS)
            _hours.Text = hours < s_digits.Length ? s_digits[hours] : hours.ToString(CultureInfo.InvariantCulture);
        // With 3725 seconds left, 62 minutes give ":02" and the seconds give ":05", after "01" for
        // the hours.
        if (left != _shown) (_minutes.Text, _seconds.Text, _shown) = (Sixtieth(left / 60), Sixtieth(left), left);
    }
}
