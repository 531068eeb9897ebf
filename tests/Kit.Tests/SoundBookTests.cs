/*
 * Measures the synthesized sounds, since no one hears them in a test. One SoundBook is made for
 * all tests and its clips are found by reflection, while the two pieces of music are made where
 * the loops are checked. Samples hold left and right in turn, which is why the code steps by two;
 * Strength measures a pitch and Power the loudness of a stretch.
 */
using Spindrift.Kit;

namespace Spindrift.Tests;

/// <summary>Nobody listens to a build, so the sounds are measured.</summary>
public class SoundBookTests
{
    static readonly SoundBook s_book = SoundBook.Play();

    /// <summary>
    /// Reflection brings in a newly added sound by itself. Properties that are neither a clip nor
    /// an array of clips are passed over.
    /// </summary>
    static IEnumerable<Clip> All()
    {
        foreach (var property in typeof(SoundBook).GetProperties())
        {
            if (property.GetValue(s_book) is Clip clip) yield return clip;
            else if (property.GetValue(s_book) is Clip[] clips)
                foreach (var step in clips) yield return step;
        }
    }

    [Fact]
    public void Every_sound_begins_and_ends_in_silence_and_leaves_room_for_others()
    {
        foreach (var clip in All()) Listener.Accepts(clip, loops: clip == s_book.Shimmer);
    }

    /// <summary>
    /// Five steps make an octave: step 5 has twice the pitch of step 0, and step 15 has eight
    /// times, 293.66 * 8 = 2349.3.
    /// </summary>
    [Theory]
    [InlineData(0, 293.66f)]
    [InlineData(1, 349.23f)]
    [InlineData(4, 523.25f)]
    [InlineData(5, 587.33f)]
    [InlineData(15, 2349.3f)]
    public void Hits_climb_the_scale(int step, float pitch)
    {
        var hit = s_book.Hits[step];
        // 1.0595 is the ratio of a semitone, so the hit must be clearly stronger at its own pitch
        // than at either neighbour.
        Assert.True(Strength(hit, pitch) > 4 * Strength(hit, pitch * 1.0595f));
        Assert.True(Strength(hit, pitch) > 4 * Strength(hit, pitch / 1.0595f));
    }

    [Fact]
    public void Loops_have_no_seam()
    {
        foreach (var (loop, hasBeat) in ((Clip, bool)[])[(Music.PlayLobby(), false), (Music.PlayRun(), true), (s_book.Shimmer, false)])
        {
            var steepest = 0f;
            // The largest jump between neighbours of one channel is the measure: the jump from the
            // end back to the start may not be larger, or it would click.
            for (var i = 2; i < loop.Samples.Length; i++) steepest = MathF.Max(steepest, MathF.Abs(loop.Samples[i] - loop.Samples[i - 2]));
            Assert.InRange(MathF.Abs(loop.Samples[0] - loop.Samples[^2]), 0, steepest);
            Assert.InRange(MathF.Abs(loop.Samples[1] - loop.Samples[^1]), 0, steepest);
            // One that begins on a beat grows louder there, but no more than on the same beat halfway through.
            var half = loop.Samples.Length / 2;
            var usual = hasBeat ? Power(loop, half) / Power(loop, half - 8820) : 1;
            // If a beat doubles the power halfway through, usual is 2, and the seam may then raise
            // it by 1 to 4 times.
            Assert.InRange(Power(loop, 0) / Power(loop, loop.Samples.Length - 8820) / usual, 0.5f, 2);
        }
    }

    /// <summary>How much of a pitch is in the sound's first fifth of a second.</summary>
    static float Strength(Clip clip, float pitch)
    {
        // Compares the left channel with a cosine and a sine of the pitch. The root of both
        // squares is the same wherever in its swing the tone begins.
        float along = 0, across = 0;
        for (var i = 0; i < clip.Rate / 5; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * pitch * i / clip.Rate);
            along += clip.Samples[2 * i] * cos;
            across += clip.Samples[2 * i] * sin;
        }
        return MathF.Sqrt(along * along + across * across);
    }

    static float Power(Clip clip, int from) => clip.Samples.Skip(from).Take(8820).Sum(x => x * x);
}
