namespace Spindrift.Engine;

/// <summary>
/// Plays a clip. It measures time itself, also at time scale 0, so waiting for its end takes equally long without a sound card.
/// </summary>
public sealed class SoundSource : Component
{
    const int NoVoice = -1;

    /// <summary>Whether it plays whenever it is switched on.</summary>
    public bool PlaysOnStart;

    public bool Loops;

    /// <summary>Seconds between <see cref="Play()"/> and the sound.</summary>
    public float Delay;

    int _voice = NoVoice;
    bool _isStarted, _isWaiting;

    // The clip had been played up to _heard at the time _since; a delay puts that time ahead of now.
    double _since, _heard;
    double? _pausedAt;

    public Clip? Clip { get; set; }

    /// <summary>Volume from 0 to 1. May change while it plays.</summary>
    public float Volume { get; set => Set(ref field, value); } = 1;

    /// <summary>Speed of the clip, and with it its pitch: 2 is an octave up.</summary>
    public float Pitch
    {
        get;
        set
        {
            if (_isStarted && !_isWaiting) (_heard, _since) = (Heard, _pausedAt ?? Time.UnscaledNow);
            Set(ref field, value);
        }
    } = 1;

    /// <summary>Whether it plays on silently.</summary>
    public bool IsMuted { get; set => Set(ref field, value); }

    /// <summary>Whether it is playing, or waiting for its delay.</summary>
    public bool IsPlaying => _isStarted && _pausedAt is null && (_isWaiting || Loops || Heard < Clip!.Seconds);

    /// <summary>Seconds that the clip takes at this pitch.</summary>
    public float Duration => Clip is null ? 0 : Clip.Seconds / MathF.Max(0.05f, Pitch);

    double Heard => _heard + ((_pausedAt ?? Time.UnscaledNow) - _since) * Pitch;

    static ISpeakers Speakers => Game.Current.Devices.Speakers;

    public void Play() => Play(Delay);

    /// <summary>Plays the clip from the beginning after a delay, whatever it played before.</summary>
    public void Play(float delay)
    {
        Stop();
        if (!Life.Alive(Clip) || !IsOn) return;
        _isStarted = _isWaiting = true;
        _since = Time.UnscaledNow + delay;
        if (delay <= 0) Begin();
    }

    public void Pause()
    {
        if (!_isStarted || _pausedAt != null) return;
        _pausedAt = Time.UnscaledNow;
        Speakers.Pause(_voice, true);
    }

    public void Resume()
    {
        if (_pausedAt is not { } pausedAt) return;
        _since += Time.UnscaledNow - pausedAt;
        _pausedAt = null;
        Speakers.Pause(_voice, false);
    }

    public void Stop()
    {
        if (_voice != NoVoice) Speakers.Stop(_voice);
        _voice = NoVoice;
        _isStarted = _isWaiting = false;
        _pausedAt = null;
        _heard = 0;
    }

    protected internal override void Enable()
    {
        if (PlaysOnStart) Play();
    }

    protected internal override void Update()
    {
        if (_isWaiting && _pausedAt is null && Time.UnscaledNow >= _since) Begin();
    }

    // The source's own time stands still meanwhile, so only the speakers have to know.
    protected internal override void Paused(bool paused)
    {
        if (_pausedAt is null) Speakers.Pause(_voice, paused);
    }

    protected internal override void Disable() => Stop();

    void Begin()
    {
        _isWaiting = false;
        _voice = Speakers.Play(Clip!, IsMuted ? 0 : Volume, Pitch, Loops);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (_voice != NoVoice) Speakers.Set(_voice, IsMuted ? 0 : Volume, Pitch);
    }
}
