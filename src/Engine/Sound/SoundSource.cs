namespace Spindrift.Engine;

/// <summary>
/// Plays a clip. It keeps its own time, which passes at time scale 0 too, so whoever waits for its end waits as long
/// on a machine without a sound card.
/// </summary>
public sealed class SoundSource : Component
{
    const int NoVoice = -1;

    /// <summary>Plays whenever it is switched on.</summary>
    public bool PlaysOnStart;

    public bool Loops;

    /// <summary>Seconds between <see cref="Play()"/> and the sound.</summary>
    public float Delay;

    int _voice = NoVoice;
    bool _isStarted, _isWaiting;

    // The clip had been heard up to _heard at the time _since; a delay puts that time ahead of now.
    double _since, _heard;
    double? _pausedAt;

    public Clip? Clip { get; set; }

    /// <summary>0 to 1; may change while it plays, as a fade does.</summary>
    public float Volume { get; set => Set(ref field, value); } = 1;

    /// <summary>Speed and height of the sound: 2 is an octave up.</summary>
    public float Pitch
    {
        get;
        set
        {
            if (_isStarted && !_isWaiting) (_heard, _since) = (Heard, _pausedAt ?? Time.UnscaledNow);
            Set(ref field, value);
        }
    } = 1;

    /// <summary>Goes on without being heard.</summary>
    public bool IsMuted { get; set => Set(ref field, value); }

    /// <summary>True during the delay as well.</summary>
    public bool IsPlaying => _isStarted && _pausedAt is null && (_isWaiting || Loops || Heard < Clip!.Seconds);

    /// <summary>Seconds that the clip takes at this pitch.</summary>
    public float Duration => Clip is null ? 0 : Clip.Seconds / MathF.Max(0.05f, Pitch);

    double Heard => _heard + ((_pausedAt ?? Time.UnscaledNow) - _since) * Pitch;

    static ISpeakers Speakers => Game.Current.Devices.Speakers;

    public void Play() => Play(Delay);

    /// <summary>From the beginning, whatever it played before.</summary>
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

    /// <summary>The game's own time stands still meanwhile.</summary>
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
