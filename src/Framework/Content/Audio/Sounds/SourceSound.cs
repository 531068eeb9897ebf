namespace Spindrift.Framework;

/// <summary>A sound with a source of its own. Its kinds differ in where the clip comes from.</summary>
public abstract class SourceSound : AbstractSound
{
    /// <summary>One that has no object yet joins the sound's.</summary>
    public SoundSource? source = new();

    public float delayInSeconds;

    /// <summary><see cref="AbstractSound.Unload"/> leaves the clip alone.</summary>
    public bool keepInMemory;

    Routine? _loadingCoroutine;

    public override bool isLoaded => HasClip;

    public override bool isLoading => _loadingCoroutine is { IsDone: false };

    public override bool isPlaying => source.Live()?.IsPlaying ?? false;

    public override bool mute { get => source?.IsMuted ?? true; set => source?.IsMuted = value; }

    public override float volume { get => source?.Volume ?? 0; set => source?.Volume = value; }

    protected bool HasClip => Life.Alive(source?.Clip);

    public override void Play()
    {
        if (isLoaded) source?.Play(delayInSeconds);
    }

    public override void Pause() => source?.Pause();

    public override void Unpause() => source?.Resume();

    public override void Stop() => source?.Stop();

    public override void Load()
    {
        if (!isLoaded && !isLoading && Life.Alive(this) && Object is { Active: true }) _loadingCoroutine = Run(LoadingCoroutine());
    }

    /// <summary>Runs on the sound's object and ends with it.</summary>
    protected abstract IEnumerator LoadingCoroutine();

    /// <summary>Off: it loads when it is first wanted.</summary>
    protected virtual bool LoadsAtOnce => true;

    protected override void Wake()
    {
        if (LoadsAtOnce) Load();
        if (source is null) return;
        defaultVolume = source.Volume;
        if (delayInSeconds > 0)
        {
            source.PlaysOnStart = false;
            source.Stop();
        }
        if (source.Object is null) Object.Add(source);
    }

    /// <summary>Others may play the same clip: it goes when the last of them has let go.</summary>
    protected void DropClip()
    {
        source?.Stop();
        source?.Clip = null;
    }
}
