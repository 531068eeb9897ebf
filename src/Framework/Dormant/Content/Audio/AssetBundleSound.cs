namespace Spindrift.Dormant;

/// <summary>Plays a clip from a bundle. Without a link it counts as loaded, and is silent.</summary>
public class AssetBundleSound : SourceSound
{
    public AssetReference link = new();

    /// <summary>Whether it follows the music setting instead of the sound setting.</summary>
    public bool isMusic;

    /// <summary>Whether it follows the setting while it plays, even if no controller knows it.</summary>
    public bool needMute;

    MutableController? _controller;

    public override bool isLoaded => link.IsEmpty || (HasClip && !isLoading);

    public override void Play()
    {
        if (isLoaded) TakeMute();
        base.Play();
    }

    public virtual void LoadAndPlay() => Run(LoadAndPlayCoroutine());

    public override void Unload()
    {
        if (!keepInMemory) DropClip();
    }

    protected override void Wake()
    {
        if (shortName == "") shortName = Object.Name;
        _controller = isMusic ? AudioManager.Instance?.MusicController : AudioManager.Instance?.SoundController;
        if (needMute)
        {
            _controller?.MuteChanged += TakeMute;
            TakeMute();
        }
        base.Wake();
    }

    protected override void Destroyed()
    {
        _controller?.MuteChanged -= TakeMute;
        Unload();
    }

    protected override IEnumerator LoadingCoroutine()
    {
        yield return link.LoadAssetAsyncCoroutine();
        source?.Clip = ClipOf(link);
    }

    protected virtual IEnumerator LoadAndPlayCoroutine()
    {
        Load();
        while (isLoading) yield return null;
        Play();
    }

    /// <summary>The link's clip if it has loaded. Reading an unloaded one would load it synchronously.</summary>
    protected static Clip? ClipOf(AssetReference link) => link.IsLoaded ? link.Asset as Clip : null;

    void TakeMute()
    {
        if (_controller != null) mute = _controller.mute;
    }
}
