namespace Spindrift.Kit;

/// <summary>Noise around a pitch that may glide, for water, air, paper and wood.</summary>
public sealed record Noise(float From, float To) : Part
{
    public Noise(float pitch) : this(pitch, pitch) { }

    /// <summary>Width of the frequencies around the pitch: 2 lets everything through, 0.1 nearly whistles.</summary>
    public float Width { get; init; } = 1;

    /// <summary>Seed of the noise; another one gives another splash.</summary>
    public uint Seed { get; init; } = 1;

    internal override void Play(Span<float> sound, int rate)
    {
        var state = Seed * 2654435769u | 1;
        var (keeps, strength) = (Keeps(Fade, rate), Volume);
        float low = 0, band = 0, pitch = From, step = MathF.Pow(To / From, 64f / sound.Length);
        var tune = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % 64 == 0)
            {
                tune = 2 * MathF.Sin(MathF.PI * Math.Min(pitch / rate, 0.16f));
                pitch *= step;
            }
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            var white = (int)state * (1f / int.MaxValue);
            low += tune * band;
            band += tune * (white - low - Width * band);
            sound[i] += band * Width * strength;
            strength *= keeps;
        }
    }
}
