namespace Spindrift.Framework;

/// <summary>Countdowns that need the game's clock; the general ones are in <see cref="Saying"/>.</summary>
public static class Countdowns
{
    public static SceneObject Countdown(
        this SceneObject o, ITimer timer, Action? ended = null, TimeForm form = TimeForm.TwoUnits, string key = "") =>
        o.Countdown(() => timer.TimeToStop, ended, form, key);

    /// <summary>Counts down to a time on the game's clock, in UTC if it is marked as such, otherwise in local time.</summary>
    public static SceneObject Countdown(
        this SceneObject o, Func<DateTime> end, Action? ended = null, TimeForm form = TimeForm.TwoUnits, string key = "") =>
        o.Countdown(() => Until(end()), ended, form, key);

    static TimeSpan Until(DateTime end) => end.Kind == DateTimeKind.Utc ? end - DateTimeProvider.UtcNow : DateTimeProvider.Until(end);
}
