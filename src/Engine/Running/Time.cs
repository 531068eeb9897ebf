namespace Spindrift.Engine;

/// <summary>The running game's time in seconds. Scaled time stands still at scale 0; unscaled and real time go on.</summary>
public static class Time
{
    static Clock Clock => Game.Current.Clock;

    /// <summary>Scaled length of this frame.</summary>
    public static float Delta => Clock.Delta;

    public static float UnscaledDelta => Clock.UnscaledDelta;

    /// <summary>Scaled time since the game began.</summary>
    public static double Now => Clock.Now;

    public static double UnscaledNow => Clock.UnscaledNow;

    /// <summary>Real time since the game began, including what <see cref="Game.LongestFrame"/> drops.</summary>
    public static double Real => Clock.Real;

    /// <summary>The number of this logic frame, counted from 1.</summary>
    public static int Frame => Clock.Frame;

    public static float Scale
    {
        get => Clock.Scale;
        set => Clock.Scale = Math.Max(0, value);
    }

    /// <summary>The frame rate that the window aims at; -1 leaves it to the display.</summary>
    public static int TargetFrameRate
    {
        get => Game.Current.Devices.Window.TargetFrameRate;
        set => Game.Current.Devices.Window.TargetFrameRate = value;
    }
}
