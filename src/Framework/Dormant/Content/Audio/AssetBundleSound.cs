namespace Spindrift.Dormant;

/// <summary>A clip in a bundle. Without a link it counts as loaded, and is silent.</summary>
public class AssetBundleSound : SourceSound
{
    public AssetReference link = new();

    /// <summary>Obeys the music's switch instead of that of the sounds.</summary>
    public bool isMusic;

    /// <summary>Follows its switch while it plays, even when no controller knows it.</summary>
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

    /// <summary>Asking a link for what it has not got would try again, and on the spot.</summary>
    protected static Clip? ClipOf(AssetReference link) => link.IsLoaded ? link.Asset as Clip : null;

    void TakeMute()
    {
        if (_controller != null) mute = _controller.mute;
    }
}
