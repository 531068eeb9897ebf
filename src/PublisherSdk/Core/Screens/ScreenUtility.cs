namespace Spindrift.PublisherSdk;

public static class ScreenUtility
{
    /// <summary>Pixels per canvas unit.</summary>
    public static float GetScreenScale() => Screen.Scale;

    /// <summary>The pixels on each side that a notch or a round corner may hide.</summary>
    public static Insets GetScreenInsets()
    {
        var safe = Screen.SafeArea;
        return new Insets(safe.X, Screen.Height - safe.Y - safe.Height, Screen.Width - safe.X - safe.Width, safe.Y);
    }

    /// <summary>Always empty: no system bar covers a desktop window.</summary>
    public static Insets GetSystemBarsInsets() => default;
}
