namespace Spindrift.Framework;

/// <summary>Countdowns to what the rooms below know nothing of; the others stand in <see cref="Saying"/>.</summary>
public static class Countdowns
{
    public static SceneObject Countdown(
        this SceneObject o, ITimer timer, Action? ended = null, TimeForm form = TimeForm.TwoUnits, string key = "") =>
        o.Countdown(() => timer.TimeToStop, ended, form, key);

    /// <summary>To a moment of the game's clock: in universal time if it says so, else in local time.</summary>
    public static SceneObject Countdown(
        this SceneObject o, Func<DateTime> end, Action? ended = null, TimeForm form = TimeForm.TwoUnits, string key = "") =>
        o.Countdown(() => Until(end()), ended, form, key);

    static TimeSpan Until(DateTime end) => end - (end.Kind == DateTimeKind.Utc ? DateTimeProvider.UtcNow : DateTimeProvider.Now);
}
