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

/// <summary>Keeps its box, which fills a canvas, clear of the screen's insets.</summary>
public sealed class CanvasSafeAreaApplier : Component
{
    /// <summary>Of the system's bars instead.</summary>
    public bool UsesSystemBars;

    public CanvasSafeAreaApplier() => this.Follow(Apply).Value(() => (Insets, Screen.Scale));

    Insets Insets => UsesSystemBars ? ScreenUtility.GetSystemBarsInsets() : ScreenUtility.GetScreenInsets();

    void Apply()
    {
        var (insets, scale) = (Insets, Screen.Scale);
        Object.Box!.OffsetMin = new(insets.Left / scale, insets.Bottom / scale);
        Object.Box.OffsetMax = new(-insets.Right / scale, -insets.Top / scale);
    }
}
