/*
 * Copies sequences into new lists, filtered by the runtime type of each element, and reads the
 * ends of lists that may be missing.
 */
using System.Collections;

namespace Spindrift.Dormant;

public static class TypeConverterExtension
{
    /// <summary>The elements that can be assigned to the type; others are left out.</summary>
    public static List<object> CastTo(this IEnumerable sequence, Type targetType) =>
        [.. sequence.Cast<object?>().Where(targetType.IsInstanceOfType).Select(item => item!)];

    public static List<T> CastTo<T>(this IEnumerable sequence) => [.. sequence.OfType<T>()];

    /// <summary>
    /// The type test does the filtering, because null passes for no type.
    /// </summary>
    public static List<T> ToNotNullList<T>(this IEnumerable<T?> sequence) where T : class => [.. sequence.OfType<T>()];

    /// <summary>
    /// A null list and an empty one both give the default, so for int a result of 0 may also be a
    /// real element.
    /// </summary>
    public static T? FirstOrDefaultElement<T>(this IList<T>? list) => list is { Count: > 0 } ? list[0] : default;

    public static T? LastOrDefaultElement<T>(this IList<T>? list) => list is { Count: > 0 } ? list[^1] : default;
}
