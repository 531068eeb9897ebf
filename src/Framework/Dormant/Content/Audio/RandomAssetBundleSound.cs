namespace Spindrift.Dormant;

/// <summary>Each time one of several clips in bundles. It is loaded when all of them are.</summary>
public sealed class RandomAssetBundleSound : AssetBundleSound
{
    public List<AssetReference> links = [];

    Clip?[] _clips = [];

    public override bool isLoaded => source != null && !isLoading && Array.TrueForAll(_clips, Life.Alive);

    public override void Play()
    {
        if (links.Count > 0) Play(links[IdleDice.Below(links.Count)]);
    }

    /// <summary>This one of its links.</summary>
    public void Play(AssetReference reference)
    {
        if (!isLoaded) return;
        Stop();
        link = reference;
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
