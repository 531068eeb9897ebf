using System.Collections;
using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>The conversions of <see cref="TypeUtils"/> for lists of unknown type.</summary>
public static class TypeConverter
{
    public static Dictionary<object, object?> ToDictionar(IList keys, IList values) =>
        TypeUtils.ToDictionary(keys.Cast<object>(), values.Cast<object?>());

    public static List<object?> ToList(Array array) => Cast(array);

    public static List<object?> Cast(IList list) => [.. list];
}
