/*
 * Averages up to five recent frame times from a ring buffer, and rewrites the label only when the
 * rounded rate changes.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Writes the frames per second into the label on its object.</summary>
sealed class FpsCounter : Component
{
    const int UpdateEvery = 3;

    readonly float[] _frames = new float[5];
    int _count, _shown;

    protected override void Enable() => Run(DrawnFrames.Each(Count));

    void Count(float frame)
    {
        _frames[_count++ % _frames.Length] = frame;
        if (_count % UpdateEvery != 0 || _frames.Sum() is not (> 0 and var seconds)) return;
        // Before the buffer is full, only _count frames are divided: 3 frames in 0.05 seconds give
        // 60.
        var rate = (int)MathF.Round(Math.Min(_count, _frames.Length) / seconds);
        if (rate != _shown) Object.Get<Label>()!.Text = $"{_shown = rate}";
    }
}
