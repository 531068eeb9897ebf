using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>An event with a probability between 0 and 1.</summary>
public interface IRandomStruct
{
    float Probability { get; }
}

/// <summary>Picks an index by probability. The probabilities should add up to 1; the last index takes what is left.</summary>
public static class RNGesus
{
    public static int GetRandomIndex(IRandomStruct[] arrayOfRandom) =>
        GetRandomIndex(Array.ConvertAll(arrayOfRandom, static item => item.Probability));

    /// <summary>A random index, or -1 for an empty array.</summary>
    public static int GetRandomIndex(float[] arrayOfRandom)
    {
        var (drawn, sum) = (Dice.Range(0f, 1f), 0f);
        for (var i = 0; i < arrayOfRandom.Length - 1; i++)
        {
            sum += arrayOfRandom[i];
            if (drawn < sum) return i;
        }
        return arrayOfRandom.Length - 1;
    }
}
