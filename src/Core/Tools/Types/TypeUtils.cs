using Spindrift.Engine;

namespace Spindrift.Core;

public static class TypeUtils
{
    /// <summary>By its full or stored name, with or without an assembly. Null when nobody knows it.</summary>
    public static Type? FindType(string qualifiedTypeName) => Types.Find(qualifiedTypeName);

    /// <summary>Every class of the game below the given one, however far.</summary>
    public static List<Type> GetAllDerivedTypes(Type type) => Types.DerivedFrom(type);

    public static bool IsSimpleType(Type type) => type.IsPrimitive || type == typeof(string);

    public static bool IsValueType<T>() => typeof(T).IsValueType;

    /// <summary>Elements of another type leave an empty place.</summary>
    public static List<TTo?> Cast<TFrom, TTo>(List<TFrom> list) => list.ConvertAll(item => item is TTo fits ? fits : default);

    public static List<T> ToList<T>(IEnumerable<T> sequence) => [.. sequence];

    /// <summary>Pairs up to the end of the shorter one. Of the same keys the first counts.</summary>
    public static Dictionary<TKey, TValue> ToDictionary<TKey, TValue>(IEnumerable<TKey> keys, IEnumerable<TValue> values)
        where TKey : notnull
    {
        var pairs = new Dictionary<TKey, TValue>();
        foreach (var (key, value) in keys.Zip(values)) pairs.TryAdd(key, value);
        return pairs;
    }
}
