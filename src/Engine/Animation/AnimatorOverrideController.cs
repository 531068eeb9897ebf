using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Engine;

/// <summary>Replaces clips of an animator by others.</summary>
public sealed class AnimatorOverrideController(IEnumerable<AnimationClip> baseClips)
{
    readonly Dictionary<AnimationClip, AnimationClip?> _overrides = [];

    public IReadOnlyList<AnimationClip> BaseClips { get; } = [.. baseClips.Distinct()];

    /// <summary>The replacement of a base clip, or the base clip itself when there is none or it was destroyed.</summary>
    [AllowNull]
    public AnimationClip this[AnimationClip baseClip]
    {
        get => _overrides.GetValueOrDefault(baseClip).Live() ?? baseClip;
        set => _overrides[baseClip] = value;
    }
}
