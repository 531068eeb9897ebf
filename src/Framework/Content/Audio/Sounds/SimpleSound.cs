/*
 * Gives the audio source its clip from the place that pathDescr names. The loading coroutine takes
 * an assigned clip at once, or waits for the loader, which passes its result to the same Take
 * method.
 */
namespace Spindrift.Framework;

public enum ResourceLocationType
{
    ResourceFile = 0,
    BundleFile = 1,
    Clip = 2,
}

/// <summary>Where a <see cref="SimpleSound"/> finds its clip.</summary>
public sealed record AudioOrigin(ResourceLocationType locationType, string path = "", string assetBundleName = "");

/// <summary>Plays a single clip: one that was assigned, a built-in one or one from a bundle.</summary>
public class SimpleSound : SourceSound
{
    public AudioOrigin pathDescr = new(ResourceLocationType.Clip);

    public Clip? clip;

    public override void Unload()
    {
        // Unloading destroys the clip, so this goes on only for resource files; assigned and
        // bundle clips stay.
        if (keepInMemory || pathDescr.locationType != ResourceLocationType.ResourceFile || source?.Clip is not { } loaded) return;
        DropClip();
        AudioManager.Instance?.GetLoader.UnloadResource(loaded);
    }

    protected override IEnumerator LoadingCoroutine()
    {
        // No failure callback is passed, so after a failed load Take is not called and the
        // source's clip is left as it was.
        if (pathDescr.locationType == ResourceLocationType.Clip) Take(clip);
        else if (AudioManager.Instance?.GetLoader is { } loader)
            yield return pathDescr.locationType == ResourceLocationType.BundleFile
                ? loader.LoadAudioClipFromBundleAsync(pathDescr.path, pathDescr.assetBundleName, Take)
                : loader.LoadAudioClipAsResourceAsync(pathDescr.path, Take);
    }

    void Take(Clip? loaded) => source?.Clip = loaded;
}
