namespace Spindrift.Framework;

/// <summary>
/// Plays sounds and music by number; unknown numbers are silent. Where one number stands for several sounds, what happened in the
/// run decides: see <see cref="Hear"/>. The sounds are synthesised beside the game when it starts, and silent until then; from
/// then on the <see cref="SoundController"/> knows the same clips by name.
/// </summary>
public sealed class ObsidiaAudioSystem : Component, IAudioSystem
{
    const float ShimmerFade = 0.6f;

    /// <summary>The same sound twice within this time would only be louder.</summary>
    const double Closest = 0.03;

    readonly Dictionary<int, double> _played = [];
    readonly AudioManager _manager = AudioManager.Instance!;
    Fader? _shimmer;
    SoundBook? _book;
    HitLadder _ladder;
    int _hitStep, _prize, _escapedIn;

    /// <summary>Simulations have no use for what takes a moment to make.</summary>
    bool IsHeard => Game.Devices.Speakers is not QuietSpeakers;

    /// <summary>One for the whole game, on an object that outlives scenes.</summary>
    public static ObsidiaAudioSystem Create()
    {
        var audio = new ObsidiaAudioSystem();
        var home = new SceneObject("Audio") { audio, GameMusic.Build() };
        home.OutlivesScenes = true;
        Engine.Game.Current.Root.Add(home);
        return audio;
    }

    /// <summary>Fades over to a track of <see cref="GameMusic"/>.</summary>
    public void PlayMusic(int track)
    {
        var music = _manager.MusicController;
        if (!IsHeard || !music.TrySwitchPlaylist(GameMusic.Playlist)) return;
        if (GameMusic.NameOf(track) is { } name) music.PlayDuckingMix(name, risesFromSilence: true);
        else music.FadeOut();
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
        if (sound is SoundNumber.Hit or SoundNumber.CardTaken or SoundNumber.Death) EndShimmer();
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

    protected override void Update() => _shimmer?.Step(1);

    /// <summary>The first frame goes before.</summary>
    IEnumerator MakeSounds()
    {
        yield return null;
        Game.MainThread.Work(static () => SoundBook.Play(AbilityList.Sounds), Open, isVital: false);
    }

    void Open(SoundBook book)
    {
        _book = book;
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
        if (!_manager.SoundController.mute) Game.Devices.Speakers.Play(clip, volume, pitch, loop: false);
    }
}
