namespace Spindrift.Dormant;

/// <summary>Knows the better clips that may play in the place of those that the game is built with.</summary>
public interface IAnimationOverridesContainer
{
    /// <summary>Only if it can be had without waiting.</summary>
    AnimationClip? GetOverrideFor(AnimationClip? baseClip);

    /// <summary>Its result is the clip, or null.</summary>
    CoroutineWithData GetOverrideForAsync(AnimationClip? baseClip);

    AnimationClip? GetBaseClipByOverrideName(string clipName);
}
