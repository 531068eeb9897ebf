namespace Spindrift.Dormant;

/// <summary>A named timer that is stored with the player's data, so it continues while the game is closed.</summary>
public sealed class PersistentNotScriptletTimer : NotScriptletTimer
{
    sealed class Timers : Dictionary<string, PersistentNotScriptletTimer>;

    PersistentNotScriptletTimer(string name)
    {
        timerName = name;
        (duration, startTime) = (Prefs.GetInt(DurationKey), Prefs.GetInt(StartKey));
        // The clock was set back. Without this correction the timer would run that much longer.
        if (TimeUtils.GetUnixTimeStamp() is var now && startTime > now) Prefs.SetInt(StartKey, startTime = now);
        StartTicks();
    }

    public static PersistentPrefsManager? prefManager => PersistentPrefsManager.Instance;

    public string timerName { get; }

    /// <summary>A text for the timer's user, such as what to do at its end.</summary>
    public string ActionName
    {
        get => Prefs.Get("timer_action_" + timerName) ?? "";
        set => Prefs.Set("timer_action_" + timerName, value);
    }

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    string DurationKey => "timer_duration_" + timerName;

    string StartKey => "timer_starttime_" + timerName;

    /// <summary>
    /// Returns the timer of that name. It needs the player's data. If it has expired meanwhile, it reports that a second later.
    /// </summary>
    public static PersistentNotScriptletTimer GetTimerByName(string timerName)
    {
        var timers = Game.Shared<Timers>();
        return timers.GetValueOrDefault(timerName) ?? (timers[timerName] = new PersistentNotScriptletTimer(timerName));
    }

    public override void BeginCount(float duration)
    {
        base.BeginCount(duration);
        Prefs.SetInt(DurationKey, this.duration);
        Prefs.SetInt(StartKey, startTime);
    }
}
