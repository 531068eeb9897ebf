using System.Globalization;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The game's clock, which every feature uses for date and time: the system's clock, moved by a number
/// of seconds that debug tools set and that is kept between launches. Any thread may read it.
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

    /// <summary>Raised when the clock was moved, for features that count days.</summary>
    public static event Action OnDateTimeChanged
    {
        add => Current.Changed += value;
        remove => Current.Changed -= value;
    }

    /// <summary>Seconds by which the game is ahead of the system.</summary>
    public static int Fix => Current.Fix;

    /// <summary>The local time. Setting it moves the clock by whole seconds.</summary>
    public static DateTime Now
    {
        get => ToLocal(UtcNow);
        set => UtcNow = DateTime.SpecifyKind(value, DateTimeKind.Local);
    }

    public static DateTime UtcNow
    {
        get => SystemUtc.AddSeconds(Fix);
        set => Move((int)((value.Kind == DateTimeKind.Local ? ToUniversal(value) : value) - SystemUtc).TotalSeconds);
    }

    /// <summary>The player's time zone as given by the clock device; the machine's when no game runs.</summary>
    public static TimeZoneInfo Zone => Game.IsRunning ? Game.Current.Devices.WallClock.LocalTimeZone : TimeZoneInfo.Local;

    /// <summary>Converts to local time. Use it instead of <see cref="DateTime.ToLocalTime"/>, which uses the machine's time zone.</summary>
    public static DateTime ToLocal(DateTime time) => time.Kind == DateTimeKind.Local
        ? time
        : Shift(time, Zone.GetUtcOffset(DateTime.SpecifyKind(time, DateTimeKind.Utc)), DateTimeKind.Local);

    /// <summary>
    /// Converts to universal time. Use it instead of <see cref="DateTime.ToUniversalTime"/>. A
    /// local hour that occurs twice counts as the second one.
    /// </summary>
    public static DateTime ToUniversal(DateTime time) => time.Kind == DateTimeKind.Utc
        ? time
        : Shift(time, -Zone.GetUtcOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified)), DateTimeKind.Utc);

    /// <summary>The universal time at which local clocks show a time, for the first time if they show it twice.</summary>
    public static DateTime FirstUniversal(DateTime local)
    {
        var (zone, time) = (Zone, DateTime.SpecifyKind(local, DateTimeKind.Unspecified));
        return zone.IsAmbiguousTime(time) ? Shift(time, -zone.GetAmbiguousTimeOffsets(time).Max(), DateTimeKind.Utc) : ToUniversal(time);
    }

    /// <summary>The real time until local clocks show a time, even if daylight saving time changes before.</summary>
    public static TimeSpan Until(DateTime local) => FirstUniversal(local) - UtcNow;

    /// <summary>Loads the stored shift. Call it before the clock is first read.</summary>
    public static void Load() => Current.Fix = Preferences.GetInt(PREFS_NAME);

    public static void Reset() => Move(0);

    /// <summary>Reads a time. One with a time zone is converted to the player's local time, any other is taken as it is.</summary>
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
