using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The game's clock, which every feature asks for date and time: the system's, moved by a number of seconds that debug tools set
/// and the installation remembers. Any thread may read it.
/// </summary>
public static class DateTimeProvider
{
    public const string PREFS_NAME = "dateTimeFix";

    sealed class State
    {
        public volatile int Fix;
        public Action? Changed;
    }

    static State Current => Game.Shared<State>();

    static DateTime SystemUtc => Game.Current.Devices.WallClock.GetUtcNow().UtcDateTime;

    /// <summary>The clock was moved; who counts days looks at it again.</summary>
    public static event Action OnDateTimeChanged
    {
        add => Current.Changed += value;
        remove => Current.Changed -= value;
    }

    /// <summary>Seconds by which the game is ahead of the system.</summary>
    public static int Fix => Current.Fix;

    /// <summary>Local time. Setting it moves the clock by whole seconds.</summary>
    public static DateTime Now
    {
        get => SystemUtc.ToLocalTime().AddSeconds(Fix);
        set => Move((int)(value - SystemUtc.ToLocalTime()).TotalSeconds);
    }

    public static DateTime UtcNow
    {
        get => SystemUtc.AddSeconds(Fix);
        set => Now = value.ToLocalTime();
    }

    /// <summary>Before anybody reads the clock.</summary>
    public static void Load() => Current.Fix = Preferences.GetInt(PREFS_NAME);

    public static void Reset() => Move(0);

    static void Move(int fix)
    {
        var state = Current;
        if (state.Fix == fix) return;
        state.Fix = fix;
        Preferences.Set(PREFS_NAME, fix);
        Events.Tell(state.Changed);
    }
}
