/*
 * Keeps a running time that leaves out background periods, and announces each switch.
 * PlinthEventsDispatcher creates the state when it wakes and calls Set on each pause and resume;
 * the state lives in the game's shared store, not in static fields.
 */
namespace Spindrift.PublisherSdk;

/// <summary>
/// Whether the game is in the background, which it is while paused. Times come from a clock that the player cannot change.
/// </summary>
public static class AppState
{
    sealed class State
    {
        public readonly double Before = Time.Real;
        public readonly long Started = Clock.GetTimestamp();
        public long? Left;
        public TimeSpan InBackground;
        public Action? Foreground, Background;
    }

    public static event Action? OnForeground { add => Own.Foreground += value; remove => Own.Foreground -= value; }

    public static event Action? OnBackground { add => Own.Background += value; remove => Own.Background -= value; }

    /// <summary>
    /// While in the background, Left is the end point, so the value stands still. With 5 seconds
    /// before the start, 100 since and 30 in the background, it is 75.
    /// </summary>
    public static float RealtimeSinceStartupWithoutBackground =>
        (float)(Own.Before + (Clock.GetElapsedTime(Own.Started, Own.Left ?? Clock.GetTimestamp()) - Own.InBackground).TotalSeconds);

    static TimeProvider Clock => Game.Current.Devices.WallClock;

    static State Own => Game.Shared<State>();

    internal static void Initialize() => _ = Own;

    internal static void Set(bool isInBackground)
    {
        var own = Own;
        // Books the period before Left is replaced, so two pauses in a row lose no time.
        if (own.Left is { } left) own.InBackground += Clock.GetElapsedTime(left);
        own.Left = isInBackground ? Clock.GetTimestamp() : null;
        Orbisk.Logger.LogInfo(isInBackground ? "App state: Background" : "App state: Foreground");
        Events.Tell(isInBackground ? own.Background : own.Foreground);
    }
}
