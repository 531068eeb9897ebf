using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Functions for lists whose types are known only at run time.</summary>
public static class CollectionUtils
{
    /// <summary>
    /// Makes a dictionary of keys and values, up to the end of the shorter list. A missing or repeated key is logged and left out.
    /// </summary>
    public static Dictionary<object, object?> CreateMap(IList keyList, IList valueList)
    {
        var map = new Dictionary<object, object?>();
        for (var i = 0; i < Math.Min(keyList.Count, valueList.Count); i++)
        {
            try
            {
                map.Add(keyList[i]!, valueList[i]);
            }
            catch (ArgumentException e)
            {
                Log.Exception(e);
            }
        }
        return map;
    }

    /// <summary>Whether both contain the same elements, in any order and number.</summary>
    public static bool IsEquals(IList first, IList second) => first.Cast<object?>().ToHashSet().SetEquals(second.Cast<object?>());

    /// <summary>The elements that are not null.</summary>
    public static List<object?> ToList(IEnumerable sourceDataEnumerable) => ToList(sourceDataEnumerable, typeof(object));

    /// <summary>The elements of a type.</summary>
    public static List<object?> ToList(IEnumerable sourceDataEnumerable, Type objectType) =>
        sourceDataEnumerable.CastTo(objectType)!;

    /// <summary>The elements of a sequence of plain values, such as numbers; null for everything else.</summary>
    public static List<object?>? ToList(object? sourceDataEnumerable) =>
        sourceDataEnumerable is IEnumerable sequence && sequence.Cast<object?>().FirstOrDefault() is ValueType
            ? ToListValues(sequence)
            : null;

    /// <summary>All elements, including null.</summary>
    public static List<object?>? ToListValues(IEnumerable? sourceDataEnumerable) => sourceDataEnumerable?.Cast<object?>().ToList();
}
