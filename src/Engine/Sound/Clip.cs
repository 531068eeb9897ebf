namespace Spindrift.Engine;

/// <summary>A sound with one or two channels, interleaved.</summary>
public sealed class Clip : EngineObject
{
    public const int StandardRate = 44100;

    readonly Lazy<SampleList> _samples;
    int _isAwaited;

    /// <summary>Makes a clip from numbers between -1 and 1.</summary>
    public Clip(string name, float[] samples, int channels = 1, int rate = StandardRate)
        : this(name, samples.Length / channels, () => samples, channels, rate) => _ = Samples;

    /// <summary>Makes a clip whose samples are computed when it is first played, on another thread.</summary>
    /// <param name="length">The number of samples in each channel.</param>
    public Clip(string name, int length, Func<float[]> compute, int channels, int rate)
    {
        (Name, Length, Channels, Rate) = (name, length, channels, rate);
        _samples = new(() => new SampleList(compute()));
    }

    public string Name { get; }

    public int Channels { get; }

    public int Rate { get; }

    public float Seconds => (float)Length / Rate;

    /// <summary>The number of samples in each channel.</summary>
    internal int Length { get; }

    /// <summary>The samples. If they have not been computed yet, this takes a moment.</summary>
    public SampleList Samples => _samples.Value;

    /// <summary>Whether the samples are there. If they are not, this starts computing them.</summary>
    internal bool IsReady
    {
        get
        {
            if (_samples.IsValueCreated) return true;
            if (Interlocked.Exchange(ref _isAwaited, 1) == 0) Task.Run(() => Samples);
            return false;
        }
    }
}
