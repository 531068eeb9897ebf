namespace Spindrift.Dormant;

/// <summary>The graphics of a button that change colour together.</summary>
public sealed class MultiImageTargetGraphics : Component
{
    public Drawable[] targetGraphics = [];

    public IReadOnlyList<Drawable> GetTargetGraphics => targetGraphics;
}
