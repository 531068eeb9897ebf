namespace Spindrift.Kit;

/// <summary>One sound in a <see cref="Score"/>. Times are in seconds.</summary>
public abstract record Part
{
    public float Volume { get; init; } = 1;

    /// <summary>Time from silence to full strength. Even the hardest sounds need a little, or they click.</summary>
    public float Attack { get; init; } = 0.003f;

    /// <summary>Time until it has faded to a thousandth.</summary>
    public float Fade { get; init; } = 0.5f;

    /// <summary>Total length; 0 for as long as it sounds.</summary>
    public float Length { get; init; }

    /// <summary>Time at the end in which the rest fades to silence; 0 for a fifth of the whole.</summary>
    public float Release { get; init; }

    /// <summary>Position from -1, left, to 1, right.</summary>
    public float Side { get; init; }

    internal float Seconds => Length > 0 ? Length : Fade;

    internal int Samples(int rate) => (int)(Seconds * rate) + 7 & ~7;

    /// <summary>Writes the sound without its attack and release. The length must be a multiple of eight samples.</summary>
    internal abstract void Play(Span<float> sound, int rate);

    /// <summary>The factor by which the strength falls from one sample to the next.</summary>
    protected float Keeps(float fade, int rate) => MathF.Pow(0.001f, 1 / (fade * rate));

    internal void Shape(Span<float> sound, int rate)
    {
        var attack = Math.Min(sound.Length, (int)(Attack * rate));
        for (var i = 0; i < attack; i++) sound[i] *= Rise((i + 0.5f) / attack);
        var release = Math.Min(sound.Length, (int)((Release > 0 ? Release : Seconds / 5) * rate));
        for (var i = 0; i < release; i++) sound[^(i + 1)] *= Rise((float)i / release);
    }

    /// <summary>An S-shaped curve from 0 to 1, level at both ends.</summary>
    static float Rise(float share) => share * share * (3 - 2 * share);
}
