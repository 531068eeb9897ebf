/*
 * Puts replacement clips from the container into the animator's override controller: for all base
 * clips at once, for a single clip, or clip by clip in a coroutine. The controller holds the only
 * state: a clip counts as replaced once its entry differs from the clip itself.
 */
namespace Spindrift.Dormant;

/// <summary>Replaces an animator's clips by those from bundles.</summary>
public sealed class AnimationOverridesLoader(AnimatorOverrideController controller, IAnimationOverridesContainer container)
{
    public IReadOnlyList<AnimationClip> CreateLoadingQueue() => controller.BaseClips;

    public bool IsOverrideLoaded(AnimationClip baseClip) => controller[baseClip] != baseClip;

    public AnimationClip? LoadOverride(AnimationClip baseClip) => container.GetOverrideFor(baseClip);

    public CoroutineWithData LoadOverrideAsync(AnimationClip baseClip) => container.GetOverrideForAsync(baseClip);

    /// <summary>Replaces all clips that are available now.</summary>
    public void Load()
    {
        // A clip without an available replacement keeps its present entry.
        foreach (var baseClip in CreateLoadingQueue())
            if (LoadOverride(baseClip) is { } replacement) controller[baseClip] = replacement;
    }

    public void Load(AnimationClip baseClip)
    {
        if (!IsOverrideLoaded(baseClip)) controller[baseClip] = LoadOverride(baseClip);
    }

    public void Load(string overrideName)
    {
        if (container.GetBaseClipByOverrideName(overrideName) is { } baseClip) Load(baseClip);
    }

    /// <summary>Replaces at most one clip per frame, opening bundles as needed, until the scene ends.</summary>
    public Routine? LoadAsync() => CoroutineRunner.Instance?.Run(AsyncLoadingCoroutine());

    IEnumerator AsyncLoadingCoroutine()
    {
        foreach (var baseClip in CreateLoadingQueue())
        {
            // Checked when the clip's turn comes, so one that Load has replaced in the meantime is
            // skipped without waiting a frame.
            if (IsOverrideLoaded(baseClip)) continue;
            var load = LoadOverrideAsync(baseClip);
            yield return load.coroutine;
            controller[baseClip] = load.result as AnimationClip;
            yield return null;
        }
    }
}
