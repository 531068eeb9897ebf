/*
 * Loads the linked clips ahead of time and picks one for each play. `Wake` sizes `_clips` to match
 * `links`, the loading coroutine fills it slot by slot, and `Play` puts the chosen clip into the
 * one shared `source`.
 */
namespace Spindrift.Dormant;

/// <summary>Plays a random one of several clips from bundles. It counts as loaded when all are.</summary>
public sealed class RandomAssetBundleSound : AssetBundleSound
{
    public List<AssetReference> links = [];

    Clip?[] _clips = [];

    public override bool isLoaded => source != null && !isLoading && Array.TrueForAll(_clips, Life.Alive);

    public override void Play()
    {
        if (links.Count > 0) Play(links[IdleDice.Below(links.Count)]);
    }

    /// <summary>Plays one particular clip of the list.</summary>
    public void Play(AssetReference reference)
    {
        if (!isLoaded) return;
        Stop();
        link = reference;
        // `isLoaded` has already ruled out a null `source`. A reference that is not in `links`
        // gives index -1, and so a null clip.
        source!.Clip = _clips.ElementAtOrDefault(links.IndexOf(reference));
        base.Play();
    }

    protected override void Wake()
    {
        _clips = new Clip?[links.Count];
        base.Wake();
    }

    protected override IEnumerator LoadingCoroutine()
    {
        for (var i = 0; i < _clips.Length; i++)
        {
            if (links[i].IsEmpty) continue;
            yield return links[i].LoadAssetAsyncCoroutine();
            _clips[i] = ClipOf(links[i]);
        }
    }

    protected override IEnumerator LoadAndPlayCoroutine()
    {
        while (isLoading) yield return null;
        Play();
    }
}
