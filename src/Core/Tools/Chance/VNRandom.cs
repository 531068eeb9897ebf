using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Shuffles and picks with the game's shared random numbers.</summary>
public static class VNRandom
{
    const string Characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>A number from <paramref name="min"/> up to, without, <paramref name="max"/>.</summary>
    public static int RandomValue(int min, int max) => Dice.Range(min, max);

    public static void ShuffleList<T>(IList<T> list)
    {
        for (var left = list.Count; left > 1;)
        {
            var drawn = RandomValue(0, left--);
            (list[left], list[drawn]) = (list[drawn], list[left]);
        }
    }

    public static void ShuffleArray<T>(T[] array) => ShuffleList(array);

    /// <summary>A new list with the elements in random order.</summary>
    public static List<T> ShuffleArray<T>(IEnumerable<T> array)
    {
        List<T> shuffled = [.. array];
        ShuffleList(shuffled);
        return shuffled;
    }

    /// <summary>A number of different random elements, or all when there are fewer.</summary>
    public static T[] GetRandomElements<T>(int n, T[] aArray) =>
        [.. ShuffleArray(aArray.AsEnumerable()).GetRange(0, Math.Min(n, aArray.Length))];

    /// <summary>A text of random letters and digits. It does not depend on the game's random seed, so it differs in every game.</summary>
    public static string GetRandomString(int length) => Random.Shared.GetString(Characters, length);
}
