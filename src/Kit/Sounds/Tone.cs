using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Spindrift.Kit;

/// <summary>A note: one pitch with the overtones that make its instrument.</summary>
public sealed record Tone(float Pitch) : Part
{
    /// <summary>The pitch is updated after this many samples.</summary>
    const int Block = 64, Lanes = 8;

    static readonly Overtone[] s_pure = [new(1, 1)];

    internal Overtone[] Overtones { get; init; } = s_pure;

    /// <summary>The pitch at the end of a glide, as a share of the pitch at its beginning.</summary>
    public float Bend { get; init; } = 1;

    /// <summary>Seconds that the glide takes.</summary>
    public float BendTime { get; init; } = 0.1f;

    internal override void Play(Span<float> sound, int rate)
    {
        foreach (var overtone in Overtones)
        {
            var pitch = Pitch * overtone.Ratio;
            if (pitch * Math.Max(1, Bend) > rate * 0.45f) continue;
            var keeps = Keeps(Fade * overtone.Fade, rate);
            var point = new Complex32(overtone.Volume * Volume, 0);
            var block = Bend == 1 ? sound.Length : Block;
            for (var from = 0; from < sound.Length && point.Size > 1e-6f; from += block)
            {
                var glide = Bend == 1 ? 1 : MathF.Pow(Bend, 1 - MathF.Exp(-4 * from / (BendTime * rate)));
                var (sin, cos) = MathF.SinCos(MathF.Tau * pitch * glide / rate);
                point = Run(sound.Slice(from, Math.Min(block, sound.Length - from)), point, new Complex32(cos * keeps, sin * keeps));
            }
        }
    }

    /// <summary>Adds a fading sine, computed as a point on a shrinking circle, eight samples at a time.</summary>
    static Complex32 Run(Span<float> sound, Complex32 point, Complex32 step)
    {
        Span<float> across = stackalloc float[Lanes], up = stackalloc float[Lanes];
        for (var i = 0; i < Lanes; i++)
        {
            (across[i], up[i]) = (point.X, point.Y);
            point *= step;
        }
        var stride = step * step;
        stride *= stride;
        stride *= stride;
        Vector256<float> x = Vector256.Create<float>(across), y = Vector256.Create<float>(up);
        Vector256<float> cos = Vector256.Create(stride.X), sin = Vector256.Create(stride.Y);
        foreach (ref var eight in MemoryMarshal.Cast<float, Vector256<float>>(sound))
        {
            eight += y;
            var next = x * cos - y * sin;
            y = x * sin + y * cos;
            x = next;
        }
        return new Complex32(x[0], y[0]);
    }

    readonly record struct Complex32(float X, float Y)
    {
        internal float Size => MathF.Abs(X) + MathF.Abs(Y);

        public static Complex32 operator *(Complex32 a, Complex32 b) => new(a.X * b.X - a.Y * b.Y, a.X * b.Y + a.Y * b.X);
    }
}

/// <summary>One overtone of a tone: pitch, strength and fading time as shares of the tone's own.</summary>
readonly record struct Overtone(float Ratio, float Volume, float Fade = 1);
