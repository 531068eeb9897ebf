namespace Spindrift.PublisherSdk;

/// <summary>Keeps a box that fills a canvas clear of the screen's safe-area insets.</summary>
public sealed class CanvasSafeAreaApplier : Component
{
    /// <summary>Keeps clear of the system's bars instead of notches and round corners.</summary>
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
