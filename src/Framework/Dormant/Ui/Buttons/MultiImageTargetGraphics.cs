namespace Spindrift.Dormant;

/// <summary>The parts of a button that are tinted together.</summary>
public sealed class MultiImageTargetGraphics : Component
{
    public Drawable[] targetGraphics = [];

    public IReadOnlyList<Drawable> GetTargetGraphics => targetGraphics;
}
