namespace Spindrift.Dormant;

/// <summary>Knows which clips replace the built-in ones.</summary>
public interface IAnimationOverridesContainer
{
    /// <summary>The replacement of a clip; null if there is none or it would have to load.</summary>
    AnimationClip? GetOverrideFor(AnimationClip? baseClip);

    /// <summary>Loads the replacement of a clip. The result is null if there is none.</summary>
    CoroutineWithData GetOverrideForAsync(AnimationClip? baseClip);

    AnimationClip? GetBaseClipByOverrideName(string clipName);
}
