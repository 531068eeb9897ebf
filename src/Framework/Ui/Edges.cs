namespace Spindrift.Framework;

/// <summary>
/// Boxes of the size of the reference canvas, 1080 x 1920, aligned to an edge of the window, for content that stays at that edge in taller
/// windows.
/// </summary>
public static class Edges
{
    public static Box Upper() => Box.On(0.5f, 1, Screen.CanvasWidth, Screen.CanvasHeight, y: -Screen.CanvasHeight / 2);

    public static Box Lower() => Box.On(0.5f, 0, Screen.CanvasWidth, Screen.CanvasHeight, y: Screen.CanvasHeight / 2);
}
