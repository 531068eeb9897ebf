using System.Globalization;
using System.Reflection;

namespace Spindrift.PublisherSdk;

/// <summary>Numbers as texts that are the same in every country, and maps of values of any kind.</summary>
public static class CSharpUtility
{
    /// <summary>With exactly so many decimals. A half goes to the even neighbour when it is rounded first, else away from zero.</summary>
    public static string ToStringInvariant(double value, int decimals, bool round = false) =>
        (round ? RoundToDecimal(value, decimals) : value)
        .ToString(decimals < 1 ? "0" : "0." + new string('0', decimals), CultureInfo.InvariantCulture);

    public static double RoundToDecimal(double value, int decimals) => Math.Round(value, Math.Clamp(decimals, 0, 15));

    /// <summary>The value as that type, converted where it is of another.</summary>
    public static bool TryParseValue<T>(object? value, out T? parsed)
    {
        try
        {
            parsed = value is null ? default : (T)(value is T ? value : Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture));
            return value != null;
        }
        catch (Exception e) when (e is InvalidCastException or FormatException or OverflowException)
        {
            parsed = default;
            return false;
        }
    }

    public static bool TryGetTypedValue<T>(IReadOnlyDictionary<string, object?> map, string key, out T? value) =>
        TryParseValue(map.GetValueOrDefault(key), out value);

    public static void Add<TKey, TValue>(
        IDictionary<TKey, TValue> destination, IEnumerable<KeyValuePair<TKey, TValue>> addition, bool overwrite)
    {
        foreach (var (key, value) in addition)
            if (overwrite || !destination.ContainsKey(key)) destination[key] = value;
    }

    /// <summary>Of two keys that the comparer takes for one, the later value counts.</summary>
    public static SortedDictionary<TKey, TValue> ToSortedDictionary<TKey, TValue>(
        IEnumerable<KeyValuePair<TKey, TValue>> pairs, IComparer<TKey> comparer) where TKey : notnull
    {
        var sorted = new SortedDictionary<TKey, TValue>(comparer);
        Add(sorted, pairs, overwrite: true);
        return sorted;
    }

    public static IEnumerable<object?> GetAllConstants(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)
            .Where(static field => field.IsLiteral).Select(static field => field.GetRawConstantValue());
}
