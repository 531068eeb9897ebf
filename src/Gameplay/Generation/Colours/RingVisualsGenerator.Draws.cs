using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Random choices from a seeded generator. Each takes exactly one number from it.</summary>
public static partial class RingVisualsGenerator
{
    /// <summary>Picks an index by weight, or any with the same chance when no weight is above 0.</summary>
    public static int WeightedPick(SeededRandom random, params ReadOnlySpan<float> weights)
    {
        var total = 0f;
        foreach (var weight in weights) total += Math.Max(0, weight);
        if (total <= 0) return random.Next(weights.Length);
        var left = total * random.NextDouble();
        for (var i = 0; i < weights.Length; i++)
        {
            left -= Math.Max(0, weights[i]);
            if (left < 0) return i;
        }
        return weights.Length - 1;
    }

    public static int RangeInclusive(SeededRandom random, IntRange range) =>
        random.Next(Math.Min(range.Min, range.Max), Math.Max(range.Min, range.Max) + 1);

    public static float RangeInclusive(SeededRandom random, FloatRange range)
    {
        float min = Math.Min(range.Min, range.Max), max = Math.Max(range.Min, range.Max);
        return min + (max - min) * (float)random.NextDouble();
    }

    public static bool Chance(SeededRandom random, float chance) => random.NextDouble() < Math.Clamp(chance, 0, 1);
}
