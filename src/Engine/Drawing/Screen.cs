namespace Spindrift.Engine;

/// <summary>The running game's window.</summary>
public static class Screen
{
    /// <summary>The reference canvas, in whose units all sizes of the user interface are given.</summary>
    public const float CanvasWidth = 1080, CanvasHeight = 1920;

    static IWindow Window => Game.Current.Devices.Window;

    public static int Width => Window.Width;

    public static int Height => Window.Height;

    public static float DotsPerInch => Window.DotsPerInch;

    public static Rect SafeArea => Window.SafeArea;

    /// <summary>Pixels per canvas unit, chosen so that the whole reference canvas always fits.</summary>
    public static float Scale => Math.Max(1e-3f, Math.Min(Width / CanvasWidth, Height / CanvasHeight));
}
