using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Random numbers for hits, prizes, sparks and the like. Any thread may use them; a test can seed them.
/// What must be the same across versions and machines uses a <see cref="SeededRandom"/> instead.
/// </summary>
public sealed class SharedRandom
{
    /// <summary>Whole numbers up to this are exact as floats.</summary>
    const int Steps = 1 << 24;

    ulong _state;

    internal SharedRandom(int seed) => Reseed(seed);

    public void Reseed(int seed) => _state = unchecked((ulong)seed);

    /// <summary>A number between the two, both included.</summary>
    public float Range(float from, float to) => from + (to - from) * Range(0, Steps + 1) / Steps;

    /// <summary>A whole number from the first up to, without, the second. Gives the first when the range is empty.</summary>
    public int Range(int from, int below) =>
        below <= from ? from : (int)(from + (long)((Next() >> 32) * (ulong)((long)below - from) >> 32));

    public bool Chance(float share) => Range(0, Steps) < share * Steps;

    /// <summary>A vector of length 1 in any direction.</summary>
    public Vector2 Direction()
    {
        var (sin, cos) = MathF.SinCos(Range(0, Steps) * (MathF.Tau / Steps));
        return new Vector2(cos, sin);
    }

    /// <summary>SplitMix64. Its state is a single number, which several threads can change without corrupting it.</summary>
    ulong Next()
    {
        var z = _state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
