namespace Spindrift.Engine;

/// <summary>The running game's window.</summary>
public static class Screen
{
    /// <summary>The canvas that all sizes of the user interface are given for.</summary>
    public const float CanvasWidth = 1080, CanvasHeight = 1920;

    static IWindow Window => Game.Current.Devices.Window;

    public static int Width => Window.Width;

    public static int Height => Window.Height;

    public static float DotsPerInch => Window.DotsPerInch;

    public static Rect SafeArea => Window.SafeArea;

    /// <summary>Pixels of a canvas unit: the reference canvas always fits in whole.</summary>
    public static float Scale => Math.Max(1e-3f, Math.Min(Width / CanvasWidth, Height / CanvasHeight));
}
