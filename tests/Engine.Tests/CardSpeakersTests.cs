/*
 * Checks, with a clock moved by hand, how a mixer catches up after a pause and when speakers look
 * for a sound card. Both tests play a one-second clip of constant 0.1, so the last sample that
 * Level reads tells how many voices sound. In the second test the callback hands out whatever card
 * is set and counts its calls, while Expect moves the clock and polls until the count fits.
 */
namespace Spindrift.Tests;

public sealed class CardSpeakersTests
{
    static readonly Clip s_second = new("One second", [.. Enumerable.Repeat(0.1f, Clip.StandardRate)]);

    readonly SteadyClock _clock = new();

    [Fact]
    public void A_card_that_paused_goes_on_with_the_music_but_not_with_the_sounds_that_it_missed()
    {
        var mixer = new Mixer(_clock);
        mixer.Play(s_second, 1, 1, loop: true);
        // Four seconds pass without a Fill. The sounds that are then 100, 200 and 300 ms old join
        // the music: 4 × 0.1 = 0.4.
        for (var i = 0; i < 40; i++)
        {
            mixer.Play(s_second, 1, 1, loop: false);
            _clock.Milliseconds += 100;
        }
        // Those of the last 0.3 s are still in time.
        Assert.Equal(0.4f, Level(mixer), 0.001f);
        Assert.Equal(0.4f, Level(mixer), 0.001f);
    }

    [Fact]
    public void A_card_is_sought_again_when_a_sound_is_wanted_but_at_most_every_five_seconds()
    {
        Card? card = null;
        Mixer? mixer = null;
        var tries = 0;
        var speakers = new CardSpeakers(
            heard =>
            {
                // Read before the count rises, so a card set after Expect has returned can't reach
                // the earlier try.
                var found = card;
                mixer = heard;
                tries++;
                return found;
            },
            _clock);
        speakers.Play(s_second, 1, 1, loop: true);
        Expect(1, after: 0);
        Expect(1, after: 4900);
        card = new Card();
        // 4900 + 200 ms is past the five seconds, so the second try comes and finds the card.
        Expect(2, after: 200);
        Expect(2, after: 60_000);
        Assert.Equal(0.1f, Level(mixer!), 0.001f);      // the music began before there was a card
        card.IsLost = true;
        card = new Card();
        Expect(3, after: 1);
        speakers.Dispose();
        Assert.Equal(3, tries);

        void Expect(int expected, int after)
        {
            _clock.Milliseconds += after;
            Assert.True(SpinWait.SpinUntil(HasTried, TimeSpan.FromSeconds(30)));

            bool HasTried() => speakers.Play(s_second, 0, 1, loop: false) > 0 && tries == expected;
        }
    }

    static float Level(Mixer mixer)
    {
        var sound = new float[2000];
        mixer.Fill(sound);
        return sound[^1];
    }

    sealed class Card : ISoundCard
    {
        internal bool IsLost;

        public bool IsThere() => !IsLost;

        public void Dispose() { }
    }

    sealed class SteadyClock : TimeProvider
    {
        internal long Milliseconds = 100_000;

        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => Milliseconds;
    }
}
