using System.Collections;

namespace Spindrift.Dormant;

public static class IEnumerableExtension
{
    /// <summary>A hash of the elements that does not depend on their order. Null elements count as well.</summary>
    public static int GetElementsHashCode(this IEnumerable sequence)
    {
        int hash = 0, count = 0;
        foreach (var item in sequence)
        {
            hash ^= item?.GetHashCode() ?? 0;
            count++;
        }
        return hash ^ count;
    }
}
