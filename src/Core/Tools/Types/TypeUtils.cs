using Spindrift.Engine;

namespace Spindrift.Core;

public static class TypeUtils
{
    /// <summary>A type by its full or stored name, with or without an assembly; null when it is unknown.</summary>
    public static Type? FindType(string qualifiedTypeName) => Types.Find(qualifiedTypeName);

    /// <summary>All classes of the game that derive from this one, directly or not.</summary>
    public static List<Type> GetAllDerivedTypes(Type type) => Types.DerivedFrom(type);

    public static bool IsSimpleType(Type type) => type.IsPrimitive || type == typeof(string);

    public static bool IsValueType<T>() => typeof(T).IsValueType;

    /// <summary>Converts the elements of a list. One of another type becomes the default value.</summary>
    public static List<TTo?> Cast<TFrom, TTo>(List<TFrom> list) => list.ConvertAll(item => item is TTo fits ? fits : default);

    public static List<T> ToList<T>(IEnumerable<T> sequence) => [.. sequence];

    /// <summary>Makes a dictionary of keys and values, up to the end of the shorter sequence. Of repeated keys the first counts.</summary>
    public static Dictionary<TKey, TValue> ToDictionary<TKey, TValue>(IEnumerable<TKey> keys, IEnumerable<TValue> values)
        where TKey : notnull
    {
        var pairs = new Dictionary<TKey, TValue>();
        foreach (var (key, value) in keys.Zip(values)) pairs.TryAdd(key, value);
        return pairs;
    }
}
