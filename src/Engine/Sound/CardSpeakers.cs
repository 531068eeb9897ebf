namespace Spindrift.Engine;

/// <summary>
/// Plays through a sound card, which may come late, go away and come back: if there is none while a sound is wanted, it is opened on
/// another thread. Music that began without a card is heard as soon as there is one.
/// </summary>
/// <param name="open">Opens the card. Returns null if there is none.</param>
public sealed class CardSpeakers(Func<Mixer, ISoundCard?> open, TimeProvider? time = null) : ISpeakers, IDisposable
{
    /// <summary>The shortest time between two attempts to open the card.</summary>
    static readonly TimeSpan s_pause = TimeSpan.FromSeconds(5);

    /// <summary>The longest time that the end of the program waits for a sound card that does not respond.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(0.5);

    readonly TimeProvider _time = time ?? TimeProvider.System;
    readonly Mixer _mixer = new(time);
    readonly Lock _lock = new();
    volatile ISoundCard? _card;

    /// <summary>Opening and closing, one after the other.</summary>
    Task _work = Task.CompletedTask;
    ITimer? _timer;
    long? _tried;
    bool _isResting, _isSilenceLogged;

    public int Play(Clip clip, float volume, float pitch, bool loop)
    {
        SeekCard();
        return _mixer.Play(clip, volume, pitch, loop);
    }

    public void Set(int voice, float volume, float pitch) => _mixer.Set(voice, volume, pitch);

    public void Pause(int voice, bool paused) => _mixer.Pause(voice, paused);

    public void Stop(int voice) => _mixer.Stop(voice);

    /// <summary>
    /// Releases the sound card or opens it again. While it is open it wakes the processor about a hundred times per second, even in
    /// silence.
    /// </summary>
    public void Rest(bool isResting)
    {
        _isResting = isResting;
        if (_tried != null) Then(isResting ? Close : Open);
    }

    public void Dispose()
    {
        _isResting = true;
        _timer?.Dispose();
        Then(Close);
        _work.Wait(s_patience);
    }

    void SeekCard()
    {
        if (_isResting || _card?.IsThere() == true) return;
        lock (_lock)
        {
            var now = _time.GetTimestamp();
            if (_tried is { } tried && _time.GetElapsedTime(tried, now) < s_pause) return;
            if (!_work.IsCompleted)
            {
                LogSilence("The sound card does not respond. The game is silent until it does.");
                return;
            }
            _tried = now;
            Then(Open);
            _timer ??= _time.CreateTimer(_ => SeekForMusic(), null, s_pause, s_pause);
        }
    }

    /// <summary>Music that plays needs the card as well, even if no further sound starts.</summary>
    void SeekForMusic()
    {
        if (_mixer.HasMusic) SeekCard();
    }

    void Then(Action next)
    {
        lock (_lock) _work = _work.ContinueWith(_ => next(), TaskScheduler.Default);
    }

    void Open()
    {
        Close();
        _card = open(_mixer);
        if (_card is null) LogSilence("No sound card was found. The game is silent until there is one.");
    }

    void Close()
    {
        _card?.Dispose();
        _card = null;
    }

    void LogSilence(string reason)
    {
        if (!_isSilenceLogged) Log.Info(reason);
        _isSilenceLogged = true;
    }
}
