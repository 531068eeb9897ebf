using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Shuffles and draws with the game's dice.</summary>
public static class VNRandom
{
    const string Characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>At least the first and below the second.</summary>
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

    /// <summary>A new list; the sequence stays as it is.</summary>
    public static List<T> ShuffleArray<T>(IEnumerable<T> array)
    {
        List<T> shuffled = [.. array];
        ShuffleList(shuffled);
        return shuffled;
    }

    /// <summary>So many different ones, or all when there are fewer.</summary>
    public static T[] GetRandomElements<T>(int n, T[] aArray) =>
        [.. ShuffleArray(aArray.AsEnumerable()).GetRange(0, Math.Min(n, aArray.Length))];

    /// <summary>Letters and digits, other ones in every game however its dice were seeded.</summary>
    public static string GetRandomString(int length) => Random.Shared.GetString(Characters, length);
}
