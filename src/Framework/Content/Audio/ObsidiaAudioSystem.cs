namespace Spindrift.Framework;

/// <summary>
/// Plays sounds and music by number; unknown numbers are silent. Where one number stands for several sounds, what happened in the
/// run decides: see <see cref="Hear"/>. Everything is synthesised beside the game when it starts, and silent until then.
/// </summary>
public sealed class ObsidiaAudioSystem : Component, IAudioSystem
{
    const float Crossfade = 2, ShimmerFade = 0.6f;

    /// <summary>The same sound twice within this time would only be louder.</summary>
    const double Closest = 0.03;

    readonly Dictionary<int, double> _played = [];
    readonly Dictionary<int, Clip> _tracks = [];
    readonly Fader _front = new(), _back = new(), _shimmer = new();
    SoundBook? _book;
    HitLadder _ladder;
    int _hitStep, _prize, _escapedIn;
    int? _track;

    public bool SoundOn { get; set; } = true;

    public bool MusicOn { get; set; } = true;

    /// <summary>0 to 1.</summary>
    public float MusicVolume { get; set; } = 1;

    /// <summary>One for the whole game, on an object that outlives scenes.</summary>
    public static ObsidiaAudioSystem Create()
    {
        var audio = new ObsidiaAudioSystem();
        var home = new SceneObject("Audio") { audio };
        home.OutlivesScenes = true;
        Engine.Game.Current.Root.Add(home);
        return audio;
    }

    /// <summary>Fades over to a track. Track 0 is the lobby's.</summary>
    public void PlayMusic(int track)
    {
        if (_track == track) return;
        _track = track;
        StartTrack();
    }

    public void PlaySFX(int sound) => PlaySFX(sound, 0);

    /// <param name="pitchRaise">Share by which it sounds higher: 1 is an octave.</param>
    public void PlaySFX(int sound, float pitchRaise)
    {
        var now = Time.Real;
        if (_book is null || now - _played.GetValueOrDefault(sound, -1) < Closest) return;
        _played[sound] = now;
        var volume = 1f;
        var clip = sound switch
        {
            SoundNumber.Hit => NextHit(now, out volume),
            SoundNumber.RingGone => RingGone(_book),
            SoundNumber.Death => _book.Death,
            SoundNumber.Upgrade => _book.Upgrade,
            SoundNumber.LevelUp => _book.LevelUp,
            SoundNumber.CardTaken => _book.CardTaken,
            SoundNumber.Revive => _book.Revive,
            SoundNumber.Chest => _book.Chest,
            SoundNumber.Prize => _book.Prizes[Math.Min(_prize++, SoundBook.PrizeSteps - 1)],
            SoundNumber.Coin => _book.Coin,
            SoundNumber.Gem => _book.Gem,
            SoundNumber.Tap => _book.Tap,
            SoundNumber.DullTap => _book.DullTap,
            _ => _book.Abilities.ElementAtOrDefault(sound - SoundNumber.FirstAbility),
        };
        if (sound == SoundNumber.Chest) _prize = 0;
        if (sound is SoundNumber.Hit or SoundNumber.CardTaken or SoundNumber.Death) _shimmer.Target = 0;
        if (clip != null) Play(clip, volume, 1 + pitchRaise);
    }

    /// <summary>What gameplay tells about a run, by the names of <see cref="GameplayEvents"/>.</summary>
    public void Hear(string gameplayEvent)
    {
        if (_book is null) return;
        switch (gameplayEvent)
        {
            case GameplayEvents.CritHit:
                Play(_book.Hits[_hitStep + SoundBook.Octave], 1, 1);
                Play(_book.Spark, 1, 1);
                break;
            case GameplayEvents.EscapePerformed:
                _escapedIn = Time.Frame;
                break;
            case GameplayEvents.PlayerLevelUp:
                PlaySFX(SoundNumber.LevelUp);
                _shimmer.Begin(_book.Shimmer);
                break;
            case GameplayEvents.CardPicked or GameplayEvents.RunFinished:
                _shimmer.Target = 0;
                break;
            case GameplayEvents.ReviveUsed:
                PlaySFX(SoundNumber.Revive);
                break;
        }
    }

    protected override void Wake()
    {
        foreach (var fader in (Fader[])[_front, _back, _shimmer]) Object.Add(fader.Source);
    }

    protected override void Start()
    {
        // Simulations have no use for sounds that take a moment to make.
        if (Game.Devices.Speakers is not QuietSpeakers) Run(MakeSounds());
    }

    /// <summary>The first frame goes before.</summary>
    IEnumerator MakeSounds()
    {
        yield return null;
        Game.MainThread.Work(SoundBook.Play, book => _book = book);
        Game.MainThread.Work(Music.PlayLobby, lobby =>
        {
            _tracks[0] = lobby;
            StartTrack();
        });
    }

    protected override void Enable() => Control.Touched += Tap;

    protected override void Disable() => Control.Touched -= Tap;

    protected override void Update()
    {
        var music = MusicOn ? MusicVolume : 0;
        _front.Step(Crossfade, music);
        _back.Step(Crossfade, music);
        _shimmer.Step(ShimmerFade, SoundOn ? 1 : 0);
    }

    void Tap(Control control) => PlaySFX(control.IsUsable ? SoundNumber.Tap : SoundNumber.DullTap);

    void StartTrack()
    {
        if (_track is not { } track) return;
        var clip = _tracks.GetValueOrDefault(track);
        _front.Target = _back.Target = 0;
        if (clip is null) return;
        // Whoever is quieter gives way, unless one of them still fades out of this very track.
        var next = _front.Plays(clip) || (!_back.Plays(clip) && _front.Level <= _back.Level) ? _front : _back;
        next.Begin(clip);
    }

    Clip NextHit(double now, out float volume)
    {
        _hitStep = _ladder.Next(now);
        // Many hits a second add up, so each of them is softer.
        volume = Math.Clamp(0.5f + 1.5f * (float)_ladder.Gap, 0.55f, 1);
        return _book!.Hits[_hitStep];
    }

    Clip RingGone(SoundBook book)
    {
        _ladder.Restart();
        return _escapedIn == Time.Frame ? book.Escape : book.RingBreak;
    }

    void Play(Clip clip, float volume, float pitch)
    {
        if (SoundOn) Game.Devices.Speakers.Play(clip, volume, pitch, loop: false);
    }
}
