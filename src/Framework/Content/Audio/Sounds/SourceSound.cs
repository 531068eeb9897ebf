namespace Spindrift.Framework;

/// <summary>Base of sounds with their own sound source. Subclasses differ in where the clip comes from.</summary>
public abstract class SourceSound : AbstractSound
{
    /// <summary>Plays the clip. A source without an object is added to the sound's object.</summary>
    public SoundSource? source = new();

    public float delayInSeconds;

    /// <summary>Whether the clip stays loaded after <see cref="AbstractSound.Unload"/>.</summary>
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

    /// <summary>Loads the clip. It runs on the sound's object and ends with it.</summary>
    protected abstract IEnumerator LoadingCoroutine();

    /// <summary>Whether the clip loads at once rather than when it is first needed.</summary>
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

    /// <summary>Releases the clip, which is unloaded when no sound uses it any more.</summary>
    protected void DropClip()
    {
        source?.Stop();
        source?.Clip = null;
    }
}
