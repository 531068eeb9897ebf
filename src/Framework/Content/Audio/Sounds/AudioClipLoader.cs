namespace Spindrift.Framework;

/// <summary>Coroutines that load a clip in the background. They do nothing without a callback to receive it.</summary>
public sealed class AudioClipLoader
{
    public IEnumerator LoadAudioClipAsResourceAsync(string? path, Action<Clip>? onSuccess, Action? onFailure = null)
    {
        if (onSuccess is null) yield break;
        Clip? clip = null;
        if (!string.IsNullOrEmpty(path))
        {
            var load = Resources.LoadLater<Clip>(path);
            yield return load;
            clip = load.Asset;
            if (clip is null) Log.Warning($"Resource file '{path}' could not be located.");
        }
        if (clip is null) onFailure?.Invoke();
        else onSuccess(clip);
    }

    public IEnumerator LoadAudioClipFromBundleAsync(string path, string bundle, Action<Clip>? onSuccess, Action? onFailure = null)
    {
        if (onSuccess is null) yield break;
        var link = new AssetReference(new PathAndBundleNamePair(path, path, bundle));
        yield return link.LoadAssetAsyncCoroutine();
        if (link.IsLoaded && link.Asset is Clip clip) onSuccess(clip);
        else
        {
            Log.Error($"AudioClipLoader :: LoadAudioClipFromBundleAsync :: PATH :: {path} :: bundle :: {bundle}");
            onFailure?.Invoke();
        }
    }

    /// <summary>Destroys the clip. Loading it again creates a new one.</summary>
    public void UnloadResource(Clip clip) => clip.Destroy();
}
