using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Engine;

/// <summary>Which clips play in the place of an animator's own.</summary>
public sealed class AnimatorOverrideController(IEnumerable<AnimationClip> baseClips)
{
    readonly Dictionary<AnimationClip, AnimationClip?> _overrides = [];

    public IReadOnlyList<AnimationClip> BaseClips { get; } = [.. baseClips.Distinct()];

    /// <summary>The base clip itself while it has no replacement, and again when that is destroyed.</summary>
    [AllowNull]
    public AnimationClip this[AnimationClip baseClip]
    {
        get => _overrides.GetValueOrDefault(baseClip).Live() ?? baseClip;
        set => _overrides[baseClip] = value;
    }
}
