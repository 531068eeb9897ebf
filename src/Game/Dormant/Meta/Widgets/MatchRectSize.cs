using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Keeps its box at the size of another one plus padding, whatever its anchors are.</summary>
public sealed class MatchRectSize : Component
{
    /// <summary>Relative difference below which sizes count as equal. Otherwise rounding would cause a new layout in every frame.</summary>
    const float Rounding = 1e-6f;

    public SceneObject? target;

    public Vector2 padding;

    protected override void LateUpdate()
    {
        if (target.Live()?.Box is not { } other) return;
        var (size, wanted) = (Object.Box!.Size, other.Size + padding);
        if (!IsSame(size.X, wanted.X) || !IsSame(size.Y, wanted.Y)) Object.Box.Size = wanted;
    }

    static bool IsSame(float a, float b) => MathF.Abs(a - b) <= Rounding * MathF.Max(MathF.Abs(a), MathF.Abs(b));
}
