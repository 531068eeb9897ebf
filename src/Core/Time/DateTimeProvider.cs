using System.Globalization;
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
        get => ToLocal(SystemUtc).AddSeconds(Fix);
        set => Move((int)(value - ToLocal(SystemUtc)).TotalSeconds);
    }

    public static DateTime UtcNow
    {
        get => SystemUtc.AddSeconds(Fix);
        set => Move((int)((value.Kind == DateTimeKind.Local ? ToUniversal(value) : value) - SystemUtc).TotalSeconds);
    }

    /// <summary>The player's time zone, as the clock device tells it; the machine's where no game runs.</summary>
    public static TimeZoneInfo Zone => Game.IsRunning ? Game.Current.Devices.WallClock.LocalTimeZone : TimeZoneInfo.Local;

    /// <summary>In place of <see cref="DateTime.ToLocalTime"/>, which asks the machine for the zone.</summary>
    public static DateTime ToLocal(DateTime time) => time.Kind == DateTimeKind.Local
        ? time
        : Shift(time, Zone.GetUtcOffset(DateTime.SpecifyKind(time, DateTimeKind.Utc)), DateTimeKind.Local);

    /// <summary>In place of <see cref="DateTime.ToUniversalTime"/>. An hour that comes twice counts as the second.</summary>
    public static DateTime ToUniversal(DateTime time) => time.Kind == DateTimeKind.Utc
        ? time
        : Shift(time, -Zone.GetUtcOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified)), DateTimeKind.Utc);

    /// <summary>Before anybody reads the clock.</summary>
    public static void Load() => Current.Fix = Preferences.GetInt(PREFS_NAME);

    public static void Reset() => Move(0);

    /// <summary>A text that names a zone gives the player's local time, any other what it says.</summary>
    internal static bool TryParse(ReadOnlySpan<char> text, CultureInfo culture, out DateTime time)
    {
        var isRead = DateTime.TryParse(text, culture, DateTimeStyles.AdjustToUniversal, out time);
        if (time.Kind == DateTimeKind.Utc) time = ToLocal(time);
        return isRead;
    }

    static DateTime Shift(DateTime time, TimeSpan by, DateTimeKind kind) =>
        new(Math.Clamp(time.Ticks + by.Ticks, 0, DateTime.MaxValue.Ticks), kind);

    static void Move(int fix)
    {
        var state = Current;
        if (state.Fix == fix) return;
        state.Fix = fix;
        Preferences.Set(PREFS_NAME, fix);
        Events.Tell(state.Changed);
    }
}
