using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Keeps its box at the size of another one plus padding, whatever its anchors are.</summary>
public sealed class MatchRectSize : Component
{
    public SceneObject? target;

    public Vector2 padding;

    protected override void LateUpdate()
    {
        if (target.Live()?.Box is not { } other) return;
        var (size, wanted) = (Object.Box!.Size, other.Size + padding);
        // Without a tolerance, rounding would cause a new layout in every frame.
        if (!Near.Same(size.X, wanted.X) || !Near.Same(size.Y, wanted.Y)) Object.Box.Size = wanted;
    }
}
