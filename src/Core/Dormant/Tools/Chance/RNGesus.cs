using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Something that happens with a probability between 0 and 1.</summary>
public interface IRandomStruct
{
    float Probability { get; }
}

/// <summary>Picks a place by its probability. They should add up to 1; the last one takes what the others leave.</summary>
public static class RNGesus
{
    public static int GetRandomIndex(IRandomStruct[] arrayOfRandom) =>
        GetRandomIndex(Array.ConvertAll(arrayOfRandom, static item => item.Probability));

    /// <summary>-1 when there is nothing to pick from.</summary>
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
