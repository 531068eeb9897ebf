namespace Spindrift.Tests;

public class SoundTests
{
    static readonly Clip s_second = new("One second", [.. Enumerable.Repeat(0.5f, Clip.StandardRate)]);

    [Fact]
    public void A_source_waits_plays_pauses_and_ends_without_any_sound_card()
    {
        using var game = TestGame.Start();
        var source = new SoundSource { Clip = s_second, Delay = 0.5f, Pitch = 2, PlaysOnStart = true };
        game.Add(new SceneObject("Bell") { source });
        Time.Scale = 0;
        game.Play(0.45f);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.5f, source.Duration);

        game.Play(0.2f);
        source.Pause();
        Assert.False(source.IsPlaying);
        game.Play(2);
        source.Resume();
        Assert.True(source.IsPlaying);
        game.Play(0.3f);
        Assert.True(source.IsPlaying);
        game.Play(0.15f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Time_away_from_the_game_takes_nothing_of_a_sound()
    {
        using var game = TestGame.Start();
        var source = new SoundSource { Clip = s_second, PlaysOnStart = true };
        game.Add(new SceneObject("Bell") { source });
        game.Play(0.5f);
        game.Game.SetPaused(true);
        game.Game.SetPaused(false);
        game.Game.Advance(60);              // the first frame afterwards has been away as well
        Assert.True(source.IsPlaying);
        game.Play(0.5f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Volume_mute_and_stop_reach_the_voice_that_plays()
    {
        var mixer = new Mixer();
        using var game = TestGame.Start(new Devices { Speakers = mixer });
        var source = new SoundSource { Clip = s_second, Volume = 0.5f, Loops = true };
        var o = game.Add(new SceneObject("Music") { source });
        source.Play();
        Assert.Equal(0.25f, Level(mixer), 0.001f);
        source.Volume = 1;
        Assert.Equal(0.5f, Level(mixer), 0.001f);
        source.IsMuted = true;
        Assert.Equal(0, Level(mixer), 0.001f);
        source.IsMuted = false;
        Assert.Equal(0.5f, Level(mixer), 0.001f);
        o.ActiveSelf = false;
        Assert.Equal(0, Level(mixer), 0.001f);
    }

    [Fact]
    public void However_much_plays_nothing_clips_or_clicks()
    {
        var mixer = new Mixer();
        var hum = new Clip("Hum", [.. Enumerable.Range(0, 4410).Select(i => 0.5f * MathF.Sin(i * MathF.Tau / 441))]);
        var sound = new float[Mixer.Rate * 2];
        var voices = new List<int>();
        for (var i = 0; i < sound.Length; i += 882)
        {
            voices.Add(mixer.Play(hum, 1, 1, loop: i % 5 == 0));
            if (i % 4 == 0) mixer.Stop(voices[i / 1764]);
            mixer.Fill(sound.AsSpan(i, Math.Min(882, sound.Length - i)));
        }

        Assert.True(voices.Count > Mixer.MostVoices * 2);
        Assert.InRange(sound.Max(MathF.Abs), 0.8f, 1);
        var steepest = 0f;
        for (var i = 2; i < sound.Length; i++) steepest = MathF.Max(steepest, MathF.Abs(sound[i] - sound[i - 2]));
        Assert.InRange(steepest, 0, 0.25f);
        Assert.Equal(0, Garbage.Of(() =>
        {
            mixer.Play(hum, 1, 1, loop: false);
            mixer.Fill(sound);
        }));
    }

    [Fact]
    public void A_clip_is_computed_when_a_card_first_needs_it_and_is_heard_then()
    {
        var mixer = new Mixer();
        var isComputed = false;
        mixer.Play(new Clip("Hum", Clip.StandardRate, Compute, channels: 1, Clip.StandardRate), 1, 1, loop: true);
        Assert.False(isComputed);
        Assert.True(SpinWait.SpinUntil(() => Level(mixer) > 0.4f, TimeSpan.FromSeconds(30)));

        float[] Compute()
        {
            isComputed = true;
            return [.. s_second.Samples];
        }
    }

    /// <summary>What is heard a moment later, once the change has been eased in.</summary>
    static float Level(Mixer mixer)
    {
        var sound = new float[2000];
        mixer.Fill(sound);
        return sound[^1];
    }
}
