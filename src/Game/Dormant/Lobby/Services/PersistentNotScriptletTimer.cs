namespace Spindrift.Dormant;

/// <summary>A timer with a name that travels with the player's data: it counts on while the game is closed.</summary>
public sealed class PersistentNotScriptletTimer : NotScriptletTimer
{
    sealed class Timers : Dictionary<string, PersistentNotScriptletTimer>;

    PersistentNotScriptletTimer(string name)
    {
        timerName = name;
        (duration, startTime) = (Prefs.GetInt(DurationKey), Prefs.GetInt(StartKey));
        // The clock was moved back; else the count would last for all that time as well.
        if (TimeUtils.GetUnixTimeStamp() is var now && startTime > now) Prefs.SetInt(StartKey, startTime = now);
        StartTicks();
    }

    public static PersistentPrefsManager? prefManager => PersistentPrefsManager.Instance;

    public string timerName { get; }

    /// <summary>Free for its user, such as for what is to happen at the end.</summary>
    public string ActionName
    {
        get => Prefs.Get("timer_action_" + timerName) ?? "";
        set => Prefs.Set("timer_action_" + timerName, value);
    }

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    string DurationKey => "timer_duration_" + timerName;

    string StartKey => "timer_starttime_" + timerName;

    /// <summary>The one of that name, once the player's data is there. One that has run out meanwhile says so a second later.</summary>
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
