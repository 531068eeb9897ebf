namespace Spindrift.Framework;

/// <summary>The reference canvas of 1080 x 1920 at an edge of the window, for what keeps to that edge in a higher one.</summary>
public static class Edges
{
    public static Box Upper() => Box.On(0.5f, 1, Screen.CanvasWidth, Screen.CanvasHeight, y: -Screen.CanvasHeight / 2);

    public static Box Lower() => Box.On(0.5f, 0, Screen.CanvasWidth, Screen.CanvasHeight, y: Screen.CanvasHeight / 2);
}
