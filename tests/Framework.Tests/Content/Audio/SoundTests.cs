/*
 * Covers sound effects, mute switches, vibration and the settings behind them, using the game and
 * the ears that AudioPlay sets up. Sounds reach the SoundController either one by one through
 * RegisterSound or in a list through a SceneSoundsContainer, and are then played by short name.
 * Ears tells how loud a sound is now and which ones were started. Where a setting or a scene has
 * to reach other parts of the game, the test steps the game before it looks.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class SoundTests : AudioPlay
{
    SoundController Sounds => Audio.SoundController;

    [Fact]
    public void Silence_lasts_until_the_switch_and_every_source_allow_sound()
    {
        Sounds.RegisterSound(Sound("hum", loops: true));
        Sounds.Play("hum");
        object ad = new(), other = new();
        Audio.MuteTemporary(ad);
        Audio.MuteTemporary(other);
        Game.Expect("Trying to add mute source for second time", times: 2);
        // Muting twice for the same source counts once: a single unmute takes ad away, and then
        // other alone keeps everything silent.
        Audio.MuteTemporary(ad);
        Audio.UnmuteTemporary(ad);
        Assert.Equal((0, true), (Ears["hum"], Audio.MusicController.mute));
        // The last source goes while the sound switch is off, so hum stays at 0 but the music is
        // free again.
        Settings.sound = false;
        Audio.UnmuteTemporary(other);
        Assert.Equal((0, false), (Ears["hum"], Audio.MusicController.mute));
        // The loop comes back at full volume without being played again.
        Settings.sound = true;
        Assert.Equal(1, Ears["hum"]);
    }

    [Fact]
    public void A_bundle_sound_that_nobody_registered_follows_its_own_switch_only()
    {
        var sound = Placed(new AssetBundleSound { needMute = true });
        var music = Placed(new AssetBundleSound { needMute = true, isMusic = true });
        (Settings.sound, Settings.music) = (false, false);
        // With both switches off and one turned on again, the music must sound and the effect must
        // stay mute, though neither was registered.
        Settings.music = true;
        Assert.Equal((true, false), (sound.mute, music.mute));
    }

    [Fact]
    public void A_group_plays_one_of_its_sounds_and_leaves_the_dice_of_the_game_alone()
    {
        var group = Placed(new SoundGroup { shortName = "any", innerSounds = [Sound("a"), Sound("b"), Sound("c")] });
        // The proxy passes its name on to the group, and the container makes the inner sounds
        // known too: b can be played by itself although the list does not name it.
        Placed(new SceneSoundsContainer { soundsList = [group, Placed(new ProxySound { shortName = "same", actualSound = group })] });
        Game.Step();
        for (var i = 0; i < 100; i++) Assert.True(Sounds.Play("same"));
        Assert.Equal((100, "abc"), (Ears.Told.Count, string.Concat(Ears.Told.Distinct().Order())));
        Assert.True(Sounds.Play("b"));
        // If the group had drawn from Dice, this would be a later number of the row than the first
        // one that a new game draws.
        var drawn = Dice.Range(0, int.MaxValue);
        // The first game has to end before the next starts. The base class disposes it once more
        // after the test.
        Game.Dispose();
        using var untouched = TestGame.Start();
        Assert.Equal(Dice.Range(0, int.MaxValue), drawn);
    }

    [Fact]
    public void The_sounds_of_a_scene_go_with_it()
    {
        var group = Placed(new SoundGroup { shortName = "any", innerSounds = [Sound("a")] });
        Placed(new SceneSoundsContainer { soundsList = [group] });
        Game.Step();
        // The group and its inner sound each have a name, which makes two.
        Assert.Equal(2, Sounds.GetShortNameToSound.Count);
        Game.Game.Scenes.Register("Next", static () => new SceneObject("Next"));
        Game.Game.Scenes.Load("Next");
        Game.Step();
        Assert.Empty(Sounds.GetShortNameToSound);
        Assert.False(Sounds.Play("a"));
    }

    [Fact]
    public void Waiting_for_a_sound_takes_its_delay_and_its_length()
    {
        Sounds.RegisterSound(Placed(new SimpleSound { shortName = "late", clip = ClipOf("late"), delayInSeconds = 0.5f }));
        var waiting = Audio.Run(Sounds.PlaySoundAndWaitUntilFinished("late"));
        // There is nothing to wait for with an unknown name, so the routine is done at once.
        Assert.True(Audio.Run(Sounds.PlaySoundAndWaitUntilFinished("unknown")).IsDone);
        Assert.Empty(Ears.Told);
        // Delay and length make 0.5 + 1 = 1.5 s: at 1.4 s the wait must still go on, at 1.6 s it
        // must be over.
        Game.Play(1.4f);
        Assert.False(waiting.IsDone);
        Game.Play(0.2f);
        Assert.Equal((true, "late"), (waiting.IsDone, Ears.Told.Single()));
    }

    [Fact]
    public void Switches_and_controls_follow_each_other_and_are_mirrored()
    {
        var (toggle, off) = (Placed(new Toggle()), Game.Add(new SceneObject("Off")));
        var view = Placed(new SoundToggleView { musicSwitch = toggle, musicToggler = new OnOffObjects { offObjects = [off] } });
        // From here on the toggle, the setting and the view move together: first the toggle is
        // changed and the others follow, then the view is.
        Placed(new MusicSettingsController()).Init(Settings);
        Check(isOn: true);
        toggle.Value = false;
        Check(isOn: false);
        view.SwitchMusicStatus();
        Check(isOn: true);

        void Check(bool isOn)
        {
            Game.Step();
            Assert.Equal((isOn, !isOn, !isOn), (toggle.Value, off.Active, Audio.MusicController.mute));
            // The two keys hold opposite numbers. The fallback of -1 fits neither state, so
            // MA_musicMute must really have been written, even before the first change.
            Assert.Equal(isOn ? (1, 0) : (0, 1), (Preferences.GetInt("music", 1), Preferences.GetInt("MA_musicMute", -1)));
        }
    }

    [Fact]
    public void The_device_trembles_only_while_the_switch_is_on_and_can_always_be_stopped()
    {
        List<int> felt = [];
        ((PlainMachine)Game.Game.Devices.Machine).Vibrated = felt.Add;
        // With the switch on, 50 reaches the machine. With it off, the preset adds nothing, yet
        // Cancel still gets through as 0.
        VibrationController.Vibrate(50);
        Settings.vibration = false;
        new VibrationSystem().PlayVibration(VibrationPresetType.Success);
        VibrationController.Cancel();
        Assert.Equal([50, 0], felt);
    }

    [Fact]
    public void Settings_tell_of_changes_only()
    {
        var told = 0;
        Settings.notificationChangeEventHandler += () => told++;
        Settings.fbFakeLoginChangedEvent += () => told += 10;
        Assert.Equal((true, 1, 1), (Settings.NotificationOn, Settings.NotificationsProvider, Preferences.GetInt("NotificationsOn")));
        // The notification switch starts at true, so false, false, true changes it twice for 2.
        // The login flag, assigned first in each round, changes once for 10, and together that is
        // 12.
        foreach (var on in (bool[])[false, false, true]) Settings.NotificationOn = Settings.fbFakeLogin = on;
        Assert.Equal(12, told);
    }

    [Fact]
    public void A_progress_text_follows_only_what_it_was_given_last()
    {
        var (label, first) = (new Label(), new Steps());
        var text = Placed(new ObservableUIText { label = label });
        text.SetObservable(first);
        first.Take();
        Assert.Equal("1/10", label.Text);
        // Null lets go of the old source and empties the label, so a later step of first must not
        // write into it.
        text.SetObservable(null);
        first.Take();
        Assert.Equal("", label.Text);
    }

    sealed class Steps : IProgressBarObservable
    {
        public event Action<int>? OnValueChanged;

        public int Value { get; private set; }

        public int MaxValue => 10;

        /// <summary>
        /// The listener gets the number from before the step while Value is already one higher.
        /// With no listener the argument is not evaluated, and Value stays as it is.
        /// </summary>
        public void Take() => OnValueChanged?.Invoke(Value++);
    }
}
