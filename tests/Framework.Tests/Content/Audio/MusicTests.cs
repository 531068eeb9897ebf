/*
 * Listens to music tracks while they are switched, faded and taken away. The constructor puts
 * three looping tracks and one that cannot load into a playlist and starts A, so each test begins
 * with A at its own volume of 0.8 and nothing else. Heard reads the volumes of A, B and C from the
 * ears; null means that a track is not playing, which differs from playing at 0.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class MusicTests : AudioPlay
{
    readonly SceneMusicContainer _container;

    public MusicTests()
    {
        // Nothing is registered under this path until a test does so itself.
        var lost = Placed(new SimpleSound { shortName = "Lost", pathDescr = new(ResourceLocationType.ResourceFile, "nowhere") });
        List<AbstractSound> tracks = [Sound("A", 0.8f, loops: true), Sound("B", loops: true), Sound("C", loops: true), lost];
        _container = Placed(new SceneMusicContainer { playlists = [new PlayList { name = "list", tracks = tracks }] });
        Music.PlayDuckingMix("A");
    }

    MusicController Music => Audio.MusicController;

    (float?, float?, float?) Heard => (Ears["A"], Ears["B"], Ears["C"]);

    [Fact]
    public void A_crossfade_takes_two_seconds_of_a_paused_game_and_follows_the_volume()
    {
        Assert.Equal((0.8f, null, null), Heard);
        Time.Scale = 0;
        Music.PlayDuckingMix("B");
        Game.Play(0.5f);
        Settings.musicVolume = 0.5f;
        // One of two seconds has gone, though game time stands still. A musicVolume of 0.5 leaves
        // a quarter of the loudness, as the later 0.25 of B shows, and the fade halves it: 0.8 *
        // 0.25 * 0.5 = 0.1 for A and 1 * 0.25 * 0.5 = 0.125 for B.
        Game.Play(0.5f);
        Assert.Equal(0.1f, Ears["A"] ?? 0, 0.01f);
        Assert.Equal(0.125f, Ears["B"] ?? 0, 0.01f);
        Game.Play(1.1f);
        Assert.Equal((null, 0.25f, null), Heard);
        // Play cuts over without a fade: A is back at 0.8 * 0.25 = 0.2 and B is gone before any
        // time passes.
        Music.Play("A");
        Assert.Equal((0.2f, null, null), Heard);
    }

    /// <param name="switches">Half a second apart; a small letter is a cut.</param>
    [Theory]
    [InlineData("BC", "C")]
    [InlineData("BA", "A")]
    [InlineData("BCB", "B")]
    [InlineData("BB", "B")]
    [InlineData("Bc", "C")]
    [InlineData("Ba", "A")]
    [InlineData("Bb", "B")]
    public void However_switches_overlap_the_last_track_alone_remains(string switches, string last)
    {
        foreach (var letter in switches)
        {
            var before = Heard;
            if (char.IsLower(letter)) Music.Play($"{char.ToUpperInvariant(letter)}");
            else
            {
                Music.PlayDuckingMix($"{letter}");
                // A track that is just starting may be silent or not yet playing, so null and 0
                // count as the same.
                Assert.Equal((before.Item1 ?? 0, before.Item2 ?? 0), (Ears["A"] ?? 0, Ears["B"] ?? 0));       // nothing jumps
            }
            // Half a second is a quarter of a crossfade, so the next switch catches this one in
            // the middle.
            Game.Play(0.5f);
        }
        Game.Play(2);
        Assert.Equal((last == "A" ? 0.8f : null, last == "B" ? 1 : null, last == "C" ? 1 : null), Heard);
    }

    [Fact]
    public void A_track_that_cannot_load_changes_nothing_and_a_slow_one_gives_way_to_a_later_switch()
    {
        Music.PlayDuckingMix("Lost");
        Game.Play(3);
        Assert.Equal((0.8f, null, null), Heard);

        Resources.Register("nowhere", static () => ClipOf("Lost"));
        Music.PlayDuckingMix("Lost");
        // Lost can load now but has not arrived when B is asked for. Once it does, it must not
        // take the music back.
        Music.PlayDuckingMix("B");
        Game.Finish();
        Game.Play(3);
        Assert.Equal((1, null), (Ears["B"], Ears["Lost"]));
    }

    [Fact]
    public void An_action_fades_a_playlist_in_game_time()
    {
        var action = Placed(new PlaylistFadeSoundAction { shortName = "hush", playlist = "list", to = 0, time = 4 });
        Audio.SoundController.RegisterSound(action);
        Game.Step();
        Assert.True(Audio.SoundController.Play("hush"));
        // A name that no playlist has must leave the running fade alone.
        Music.Fade("unknown", 1, 0);
        // Half of the 4 s brings 0.8 down to 0.4. At the end A is at 0, not null: it plays on in
        // silence.
        Game.Play(2);
        Assert.Equal(0.4f, Ears["A"] ?? 0, 0.01f);
        Game.Play(2.1f);
        Assert.Equal(0, Ears["A"]);
    }

    [Fact]
    public void The_music_ends_with_its_playlist_even_in_the_middle_of_a_fade()
    {
        Music.PlayDuckingMix("B");
        Music.Fade("list", 0.5f, 4);
        // After one second both the crossfade of 2 s and the fade of 4 s are under way; neither
        // may go on or bring a track back once the container is gone.
        Game.Play(1);
        _container.Destroy();
        Game.Play(4);
        Assert.Equal((null, null, null), Heard);
    }

    [Fact]
    public void A_crossfade_leaves_no_garbage()
    {
        Music.PlayDuckingMix("B");
        Game.Step(5);
        Assert.Equal(0, Garbage.Of(() => Game.Step(10)));
    }
}
