namespace Spindrift.Tests;

/// <summary>Checks by measurement whether a sound fits into the game.</summary>
static class Listener
{
    /// <summary>Asserts that the sound begins and ends in silence, unless it loops, and leaves room for others.</summary>
    public static void Accepts(Clip clip, bool loops = false)
    {
        var peak = clip.Samples.Max(MathF.Abs);
        Assert.True(peak is > 0.03f and <= 0.71f, $"{clip.Name} peaks at {peak}");
        Assert.True(MathF.Abs(clip.Samples.Average()) < 0.002f, $"{clip.Name} is off centre");
        if (loops) return;
        Assert.True(MathF.Abs(clip.Samples[0]) < 0.001f && MathF.Abs(clip.Samples[^1]) < 0.001f, $"{clip.Name} clicks at an end");
    }
}
