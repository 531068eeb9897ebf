using System.Globalization;
using System.Reflection;

namespace Spindrift.PublisherSdk;

/// <summary>Helpers for culture-independent number texts and for maps of mixed values.</summary>
public static class CSharpUtility
{
    /// <summary>Formats with exactly this many decimals. With "round", halves go to the even neighbour, otherwise away from zero.</summary>
    public static string ToStringInvariant(double value, int decimals, bool round = false) =>
        (round ? RoundToDecimal(value, decimals) : value)
        .ToString(decimals < 1 ? "0" : "0." + new string('0', decimals), CultureInfo.InvariantCulture);

    public static double RoundToDecimal(double value, int decimals) => Math.Round(value, Math.Clamp(decimals, 0, 15));

    /// <summary>Converts the value to the given type.</summary>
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

    /// <summary>Copies pairs into a sorted map. If the comparer takes two keys for equal, the later value wins.</summary>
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
