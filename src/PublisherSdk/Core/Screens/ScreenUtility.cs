namespace Spindrift.PublisherSdk;

public static class ScreenUtility
{
    /// <summary>Pixels of a unit of the canvas.</summary>
    public static float GetScreenScale() => Screen.Scale;

    /// <summary>The pixels at each side that a notch or a round corner may hide.</summary>
    public static Insets GetScreenInsets()
    {
        var safe = Screen.SafeArea;
        return new Insets(safe.X, Screen.Height - safe.Y - safe.Height, Screen.Width - safe.X - safe.Width, safe.Y);
    }

    /// <summary>No bar of the system lies over a desktop's window.</summary>
    public static Insets GetSystemBarsInsets() => default;
}
