using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>For lists whose types are known only at run time.</summary>
public static class CollectionUtils
{
    /// <summary>Pairs up to the end of the shorter list. A missing or repeated key is logged and left out.</summary>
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

    /// <summary>Whether both hold the same elements, in any order and however often.</summary>
    public static bool IsEquals(IList first, IList second) => first.Cast<object?>().ToHashSet().SetEquals(second.Cast<object?>());

    /// <summary>Without what is null.</summary>
    public static List<object?> ToList(IEnumerable sourceDataEnumerable) => ToList(sourceDataEnumerable, typeof(object));

    /// <summary>Only what is of that type.</summary>
    public static List<object?> ToList(IEnumerable sourceDataEnumerable, Type objectType) =>
        sourceDataEnumerable.CastTo(objectType)!;

    /// <summary>The elements of a sequence of values, such as numbers; null for everything else.</summary>
    public static List<object?>? ToList(object? sourceDataEnumerable) =>
        sourceDataEnumerable is IEnumerable sequence && sequence.Cast<object?>().FirstOrDefault() is ValueType
            ? ToListValues(sequence)
            : null;

    /// <summary>With what is null.</summary>
    public static List<object?>? ToListValues(IEnumerable? sourceDataEnumerable) => sourceDataEnumerable?.Cast<object?>().ToList();
}
