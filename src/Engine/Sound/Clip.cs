namespace Spindrift.Engine;

/// <summary>Sound in memory: samples from -1 to 1, one or two channels interleaved.</summary>
public sealed class Clip(string name, float[] samples, int channels = 1, int rate = Clip.StandardRate) : EngineObject
{
    public const int StandardRate = 44100;

    public string Name { get; } = name;

    public float[] Samples { get; } = samples;

    public int Channels { get; } = channels;

    public int Rate { get; } = rate;

    public float Seconds => (float)Samples.Length / Channels / Rate;
}
