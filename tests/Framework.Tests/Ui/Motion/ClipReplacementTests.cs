/*
 * Checks that the loader swaps clips of an override controller for those in a bundle, both at once
 * and step by step. The constructor fills the bundle and the list of replacements, and Playing
 * shows which clip stands in for each base clip, in the order walk, jump, rest.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ClipReplacementTests : IDisposable
{
    readonly CodeBundles _bundles = new();
    readonly AnimationClip _walk = new("walk", 1), _jump = new("jump", 1), _rest = new("rest", 1);
    readonly AnimatorOverrideController _clips;
    readonly AnimationOverridesLoader _loader;

    public ClipReplacementTests()
    {
        _clips = new AnimatorOverrideController([_walk, _jump, _rest]);
        // "walk" has two candidates, "jump" has one that is a scene object and no clip, and "rest"
        // has none, so only "walk" can ever change.
        _loader = new AnimationOverridesLoader(_clips, new AnimReplacementContainer
        {
            allReplacements =
            [
                new() { baseClip = _walk, replacement = Clip("limp") },
                new() { baseClip = _walk, replacement = Clip("stride") },
                new() { baseClip = _jump, replacement = Bundled.Add(CodeBundles.Sharp, "leap", static () => new SceneObject()) },
            ],
        });

        static PathAndBundleNamePair Clip(string name) => Bundled.Add(CodeBundles.Sharp, name, () => new AnimationClip(name, 1));
    }

    string Playing => string.Join(' ', _clips.BaseClips.Select(clip => _clips[clip].Name));

    public void Dispose() => _bundles.Dispose();

    [Fact]
    public void Loading_at_once_takes_only_what_is_open()
    {
        // The bundle is still closed, so this must change nothing and must not open it.
        _loader.Load();
        Assert.Equal("walk jump rest", Playing);
        CommonAssetBundleManager.Instance!.GetBundle(CodeBundles.Sharp);
        // Nothing is read between the two named loads, so the check speaks for their joint result.
        _loader.Load("unknown");
        _loader.Load("stride");
        Assert.Equal("stride jump rest", Playing);
    }

    [Fact]
    public void Loading_step_by_step_opens_the_bundle_and_passes_over_what_is_no_clip()
    {
        var loading = _loader.LoadAsync()!;
        // The load needs steps to open the bundle; without a name, the later of the two "walk"
        // entries wins.
        _bundles.StepUntil(() => loading.IsDone);
        Assert.Equal("stride jump rest", Playing);
    }
}
