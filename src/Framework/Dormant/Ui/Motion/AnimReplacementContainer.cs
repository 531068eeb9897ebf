namespace Spindrift.Dormant;

/// <summary>Which clip of which bundle replaces a clip that the game is built with.</summary>
public sealed class AnimReplacementContainer : LoadableDatasheet<AnimReplacementContainer>, IAnimationOverridesContainer
{
    /// <summary>Of two entries for one clip, or with one short name, the later counts.</summary>
    public List<AnimationClipAndPathPair> allReplacements = [];

    public AnimationClip? GetOverrideFor(AnimationClip? baseClip) =>
        CommonAssetBundleManager.LoadAssetFromBundleStatic<AnimationClip>(ReplacementOf(baseClip), allowSyncLoad: false);

    public CoroutineWithData GetOverrideForAsync(AnimationClip? baseClip) => new(
        CoroutineRunner.ImmortalInstance!,
        ReplacementOf(baseClip) is { } link
            ? CommonAssetBundleManager.Instance!.LoadAssetFromBundleAsync(link, typeof(AnimationClip))
            : Nothing());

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
