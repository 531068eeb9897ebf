using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// The game's everyday dice: hits, prizes, sparks. A test seeds them and sees the same play again.
/// What must repeat across versions and machines draws from a <see cref="SeededRandom"/> instead.
/// </summary>
public sealed class SharedRandom
{
    Random _random;

    internal SharedRandom(int seed) => _random = new Random(seed);

    public void Reseed(int seed) => _random = new Random(seed);

    /// <summary>Between the two, both included.</summary>
    public float Range(float from, float to) => from + (to - from) * _random.NextSingle();

    /// <summary>From <paramref name="from"/> to below <paramref name="below"/>; <paramref name="from"/> when there is nothing between.</summary>
    public int Range(int from, int below) => below <= from ? from : _random.Next(from, below);

    public bool Chance(float share) => _random.NextSingle() < share;

    /// <summary>A vector of length 1 in any direction.</summary>
    public Vector2 Direction()
    {
        var (sin, cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin);
    }
}
