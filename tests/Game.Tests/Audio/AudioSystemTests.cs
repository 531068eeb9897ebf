/*
 * Checks which sound the audio system picks for a number, an event or a button press, and how loud
 * sounds and music are. Ears stands in for the speakers: Told lists the names started, and the
 * indexer gives the present volume, or null when that sound is not playing. The constructor sets
 * up the audio system alone, on a fresh resolver and without the app. Sounds load in the
 * background, so a test calls WaitForSounds before it relies on them, and most checks go through
 * Hear.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class AudioSystemTests : IDisposable
{
    readonly Ears _speakers = new();
    readonly ScriptedInput _input = new();
    readonly TestGame _game;
    readonly ObsidiaAudioSystem _audio;

    public AudioSystemTests()
    {
        _game = TestGame.Start(new Devices { Speakers = _speakers, Input = _input });
        Resolver.D = new DIResolver();
        _audio = ObsidiaAudioSystem.Create();
        Services.Add<IAudioSystem>(_audio);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_happens_in_a_run_chooses_the_sound()
    {
        // Asked for before the sounds are loaded. It must not count in the series, which starts
        // with Hit0 after the wait.
        _audio.PlaySFX(SoundNumber.Hit);
        WaitForSounds();
        var bus = new HeardEvents(_audio);

        Hear("Hit0", () => _audio.PlaySFX(SoundNumber.Hit));
        // Two hits in the same frame give one sound and move the series on by one step.
        Hear("Hit1", () =>
        {
            _audio.PlaySFX(SoundNumber.Hit);
            _audio.PlaySFX(SoundNumber.Hit);
        });
        Hear("Hit2 Hit7 Spark", () =>
        {
            _audio.PlaySFX(SoundNumber.Hit);
            bus.Send(GameplayEvents.CritHit);
        });
        // A broken ring ends the series of hits. The next hit is Hit0 again, as it is after an
        // escape or a pause of two seconds.
        Hear("RingBreak", () => _audio.PlaySFX(SoundNumber.RingGone));
        Hear("Hit0", () => _audio.PlaySFX(SoundNumber.Hit));
        Hear("Hit1", () => _audio.PlaySFX(SoundNumber.Hit));
        // The event that comes just before turns the sound of the ring into that of the escape.
        Hear("Escape", () =>
        {
            bus.Send(GameplayEvents.EscapePerformed);
            _audio.PlaySFX(SoundNumber.RingGone);
        });
        Hear("Hit0", () => _audio.PlaySFX(SoundNumber.Hit));
        _game.Play(2);
        Hear("Hit0", () => _audio.PlaySFX(SoundNumber.Hit));
        // Drives the series far past its last sound. Which one is heard is left open; it only has
        // to go on without an exception.
        for (var i = 0; i < 200; i++) Hear(null, () => _audio.PlaySFX(SoundNumber.Hit));
        Hear("Chest", () => _audio.PlaySFX(SoundNumber.Chest));
        Hear("Prize0", () => _audio.PlaySFX(SoundNumber.Prize));
        Hear("Prize1", () => _audio.PlaySFX(SoundNumber.Prize));
        _game.Play(2);
        Hear("Prize0", () => _audio.PlaySFX(SoundNumber.Prize));
        Hear("", () => _audio.PlaySFX(4711));
        var button = new Button();
        _game.Add(new SceneObject("Canvas", new Box()) { new Canvas(), new SceneObject("Button", Box.Fill()) { button } });
        Hear("Tap", Press);
        // The handler plays the click sound itself, yet a press must still give one Tap and not
        // two. Click, called without a touch, is heard through the handler alone.
        button.Clicked = static () => AudioManager.Instance!.SoundController.Play(SoundNames.ButtonClick);
        Hear("Tap", Press);
        Hear("Tap", button.Click);
        button.Clicked = null;
        // The button's own sound replaces the usual Tap and is not added to it.
        button.Object.Add(new ButtonClickSound { button = button, clickSound = "Coin" });
        Hear("Coin", Press);
        button.Interactable = false;
        Hear("DullTap", Press);
        AudioManager.Instance!.SoundController.mute = true;
        Hear("", () => _audio.PlaySFX(SoundNumber.Tap));
    }

    [Fact]
    public void Rings_that_break_in_quick_succession_get_softer_and_stop_sounding_when_sound_is_switched_off()
    {
        WaitForSounds();
        for (var i = 0; i < 5; i++) Hear("RingBreak", () => _audio.PlaySFX(SoundNumber.RingGone));
        // Five breaks at full volume would come to 5. A figure between 2 and 4 means that the
        // later ones were softer but not silent.
        Assert.InRange(_speakers["RingBreak"] ?? 0, 2, 4);
        AudioManager.Instance!.SoundController.mute = true;
        Assert.Null(_speakers["RingBreak"]);
    }

    [Fact]
    public void The_sounds_of_a_run_leave_no_garbage()
    {
        WaitForSounds();
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 20; i++)
            {
                _audio.PlaySFX(SoundNumber.Hit);
                _audio.PlaySFX(SoundNumber.Coin);
                if (i % 5 == 0) _audio.PlaySFX(SoundNumber.RingGone);
                _game.Step(3);
            }
        }));
    }

    [Fact]
    public void Every_name_that_screens_ask_for_has_its_sound()
    {
        WaitForSounds();
        var names = typeof(SoundNames).GetFields().Select(static name => (string)name.GetValue(null)!);
        Assert.All(names, static name => Assert.True(AudioManager.Instance!.SoundController.Play(name), name));
        // Two names that shared a sound would make the second count smaller, so each name needs a
        // sound of its own.
        Assert.Equal(names.Count(), _speakers.Told.Distinct().Count());
    }

    [Fact]
    public void Music_fades_over_and_an_unknown_track_is_silence()
    {
        // Asked for before loading has ended, so the wish has to be kept. A fade takes about two
        // seconds: one second brings 0.5, and after 2.5 seconds the track follows the volume
        // setting.
        _audio.PlayMusic(0);
        WaitForSounds();
        _game.Play(1);
        Assert.Equal(0.5f, _speakers["Lobby"] ?? 0, 0.05f);
        _game.Play(1.5f);
        AudioManager.Instance!.MusicController.volume = 0.4f;
        _game.Step();
        Assert.Equal(0.4f, _speakers["Lobby"] ?? 0, 0.01f);

        _audio.PlayMusic(99);
        _game.Play(1);
        // Halfway through the fade from 0.4 the volume should be near 0.2. Later the indexer gives
        // null, so the track has stopped and is not just turned down to zero.
        Assert.InRange(_speakers["Lobby"] ?? 0, 0.1f, 0.3f);
        _game.Play(1.5f);
        Assert.Null(_speakers["Lobby"]);
    }

    /// <summary>
    /// Touch and release need a frame each, or the button would not see them as two events. The
    /// point lies on the button because that fills the canvas.
    /// </summary>
    void Press()
    {
        _input.Touch(new(500, 500), TouchPhase.Began);
        _game.Step();
        _input.Touch(new(500, 500), TouchPhase.Ended);
        _game.Step();
    }

    /// <summary>
    /// Frames of zero seconds let the main thread take in finished work without moving game time,
    /// so fades and series are not disturbed. Deliver returns false to have the condition checked
    /// again, and after 30 seconds the test fails.
    /// </summary>
    void WaitForSounds()
    {
        _game.Step(2);      // the first frame goes before
        Assert.True(SpinWait.SpinUntil(() => !_game.Game.MainThread.IsAwaited || Deliver(), TimeSpan.FromSeconds(30)));

        bool Deliver()
        {
            _game.Step(seconds: 0);
            return false;
        }
    }

    /// <summary>
    /// Null skips the comparison, while an empty string demands silence. The names are compared
    /// before the game steps on, so the sound has to start within the action. The three frames
    /// afterwards keep the next call from falling into the same frame.
    /// </summary>
    void Hear(string? expected, Action play)
    {
        _speakers.Told.Clear();
        play();
        if (expected != null) Assert.Equal(expected, string.Join(' ', _speakers.Told));
        _game.Step(3);
    }
}
