/*
 * Looks up which bundle asset replaces a built-in clip, and the reverse. Both loading methods find
 * the asset through ReplacementOf; one returns the clip itself, the other a coroutine whose result
 * is read after waiting.
 */
namespace Spindrift.Dormant;

/// <summary>Lists clips from bundles that replace built-in ones.</summary>
public sealed class AnimReplacementContainer : LoadableDatasheet<AnimReplacementContainer>, IAnimationOverridesContainer
{
    /// <summary>The replacements. If a clip or short name is listed twice, the last entry counts.</summary>
    public List<AnimationClipAndPathPair> allReplacements = [];

    public AnimationClip? GetOverrideFor(AnimationClip? baseClip) =>
        CommonAssetBundleManager.LoadAssetFromBundleStatic<AnimationClip>(ReplacementOf(baseClip), allowSyncLoad: false);

    /// <summary>
    /// Wraps a coroutine even for a clip with no replacement, so the caller can wait in the same
    /// way in both cases.
    /// </summary>
    public CoroutineWithData GetOverrideForAsync(AnimationClip? baseClip) => new(
        CoroutineRunner.ImmortalInstance!,
        ReplacementOf(baseClip) is { } link
            ? CommonAssetBundleManager.Instance!.LoadAssetFromBundleAsync(link, typeof(AnimationClip))
            : Nothing());

    /// <summary>
    /// Null if no entry has this short name, or if the last one that has it lacks a base clip.
    /// </summary>
    public AnimationClip? GetBaseClipByOverrideName(string clipName) =>
        allReplacements.FindLast(entry => entry.replacement.shortName == clipName)?.baseClip;

    PathAndBundleNamePair? ReplacementOf(AnimationClip? baseClip) =>
        baseClip is null ? null : allReplacements.FindLast(entry => entry.baseClip == baseClip)?.replacement;

    static IEnumerator Nothing()
    {
        yield return null;
    }
}

public sealed class AnimationClipAndPathPair
{
    public AnimationClip? baseClip;
    public PathAndBundleNamePair replacement = new();
}
