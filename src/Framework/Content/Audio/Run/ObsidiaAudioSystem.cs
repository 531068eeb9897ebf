namespace Spindrift.Framework;

/// <summary>
/// Plays sounds and music by number; unknown numbers are silent. Where a number stands for several sounds, the events of the run decide:
/// see <see cref="Hear"/>. There is no sound until shortly after the first frame; from then on the <see cref="SoundController"/> knows the
/// same clips by name.
/// </summary>
public sealed class ObsidiaAudioSystem : Component, IAudioSystem
{
    const float ShimmerFade = 0.6f;

    /// <summary>Seconds within which a repeated sound is dropped, since it would only be louder.</summary>
    const double Closest = 0.03;

    /// <summary>The volume of the tap as a warning, which is heard among the sounds of a run.</summary>
    const float TickVolume = 1.6f;

    readonly Dictionary<int, double> _played = [];

    /// <summary>The voices of the latest sounds. More than these cannot sound at once.</summary>
    readonly Queue<int> _voices = new(Mixer.MostVoices);

    readonly AudioManager _manager = AudioManager.Instance!;
    Fader? _shimmer;
    SoundBook? _book;
    ScaleLadder _hits = new(top: 10, pause: 1.6), _breaks = new(SoundBook.BreakSteps - 1, pause: 0.5, softest: 0.38),
        _prizes = new(SoundBook.PrizeSteps - 1, pause: 2), _coins = new(SoundBook.CoinSteps - 1, pause: 0.5);
    int _hitStep, _escapedIn;

    /// <summary>Whether sounds are worth preparing; in simulations they are not.</summary>
    bool IsHeard => Game.Devices.Speakers is not QuietSpeakers;

    /// <summary>Creates the game's only instance, on an object that survives scene changes.</summary>
    public static ObsidiaAudioSystem Create()
    {
        var audio = new ObsidiaAudioSystem();
        var home = new SceneObject("Audio") { audio, GameMusic.Build() };
        home.OutlivesScenes = true;
        Engine.Game.Current.Root.Add(home);
        return audio;
    }

    /// <summary>Crossfades to a track of <see cref="GameMusic"/>.</summary>
    public void PlayMusic(int track)
    {
        var music = _manager.MusicController;
        if (!IsHeard || !music.TrySwitchPlaylist(GameMusic.Playlist)) return;
        if (GameMusic.NameOf(track) is { } name) music.PlayDuckingMix(name, risesFromSilence: true);
        else music.FadeOut();
    }

    public void PlaySFX(int sound) => PlaySFX(sound, 0);

    /// <param name="pitchRaise">How much higher the sound is played: 1 is an octave.</param>
    public void PlaySFX(int sound, float pitchRaise)
    {
        var now = Time.Real;
        if (_book is null || now - _played.GetValueOrDefault(sound, -1) < Closest) return;
        _played[sound] = now;
        var volume = 1f;
        var clip = sound switch
        {
            SoundNumber.Hit => NextHit(now, out volume),
            SoundNumber.RingGone => RingGone(now, out volume),
            SoundNumber.Death => _book.Death,
            SoundNumber.Upgrade => _book.Upgrade,
            SoundNumber.LevelUp => _book.LevelUp,
            SoundNumber.CardTaken => _book.CardTaken,
            SoundNumber.Revive => _book.Revive,
            SoundNumber.Chest => _book.Chest,
            SoundNumber.Prize => _book.Prizes[_prizes.Next(now)],
            SoundNumber.Coin => _book.Coins[_coins.Next(now)],
            SoundNumber.Gem => _book.Gem,
            SoundNumber.Tap => _book.Tap,
            SoundNumber.DullTap => _book.DullTap,
            SoundNumber.Tick => _book.Tap,
            _ => _book.Abilities.ElementAtOrDefault(sound - SoundNumber.FirstAbility),
        };
        if (sound == SoundNumber.Chest) _prizes.Restart();
        if (sound == SoundNumber.Tick) volume = TickVolume;
        if (sound is SoundNumber.Hit or SoundNumber.CardTaken or SoundNumber.Death) EndShimmer();
        if (clip != null) Play(clip, volume, 1 + pitchRaise);
    }

    /// <summary>Handles an event of a run, with a name from <see cref="GameplayEvents"/>.</summary>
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
                _shimmer!.Rise();
                break;
            case GameplayEvents.CardPicked or GameplayEvents.RunFinished:
                EndShimmer();
                break;
            case GameplayEvents.ReviveUsed:
                PlaySFX(SoundNumber.Revive);
                break;
        }
    }

    protected override void Start()
    {
        if (IsHeard) Run(MakeSounds());
    }

    protected override void Enable() => _manager.SoundController.MuteChanged += MuteChanged;

    protected override void Disable() => _manager.SoundController.MuteChanged -= MuteChanged;

    protected override void Update() => _shimmer?.Step(1);

    /// <summary>Makes the book of sounds once the first frame has been shown. Each sound is synthesised when it is first played.</summary>
    IEnumerator MakeSounds()
    {
        yield return null;
        Game.MainThread.Work(static () => SoundBook.Play(AbilityList.Sounds), Open, isVital: false);
    }

    void Open(SoundBook book)
    {
        _book = book;
        // The first tap is heard at once, because playing it silently has opened the sound card and synthesised it.
        Game.Devices.Speakers.Play(book.Tap, volume: 0, pitch: 1, loop: false);
        _shimmer = new Fader(Offer(new SimpleSound { clip = book.Shimmer, source = new SoundSource { Loops = true } }), ShimmerFade);
        Offer(new TapSound { clip = book.Tap }, SoundNames.ButtonClick);
        foreach (var clip in book.Named) Offer(new SimpleSound { clip = clip });
    }

    SimpleSound Offer(SimpleSound sound, string? name = null)
    {
        sound.shortName = name ?? sound.clip!.Name;
        Object.Add(new SceneObject(sound.shortName) { sound });
        _manager.SoundController.RegisterSound(sound);
        return sound;
    }

    void EndShimmer()
    {
        if (_shimmer is { IsRising: true }) _shimmer.Fall();
    }

    Clip NextHit(double now, out float volume)
    {
        _hitStep = _hits.Next(now);
        volume = _hits.Volume;
        return _book!.Hits[_hitStep];
    }

    Clip RingGone(double now, out float volume)
    {
        _hits.Restart();
        var step = _breaks.Next(now);
        volume = _breaks.Volume;
        return _escapedIn == Time.Frame ? _book!.Escape : _book!.RingBreaks[step];
    }

    void Play(Clip clip, float volume, float pitch)
    {
        if (_manager.SoundController.mute) return;
        if (_voices.Count == Mixer.MostVoices) _voices.Dequeue();
        _voices.Enqueue(Game.Devices.Speakers.Play(clip, volume, pitch, loop: false));
    }

    /// <summary>Sounds end with the switch. Those that have a name are silenced by the <see cref="SoundController"/>.</summary>
    void MuteChanged()
    {
        if (!_manager.SoundController.mute) return;
        while (_voices.TryDequeue(out var voice)) Game.Devices.Speakers.Stop(voice);
    }
}
