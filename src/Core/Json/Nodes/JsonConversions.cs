/*
 * Maps run-time types to functions that turn a value node or an array node into an object, and an
 * object into a node. The tables are filled when an instance is built, two by their initialisers
 * and FromArray by the constructor through AddLists. Convert searches the table its caller passes
 * and reports a miss through WarnOfUnknown. The dictionaries are public and have no lock, so
 * additions belong before any thread starts reading them.
 */
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Converts nodes to types that are known only at run time, and back. Conversions must be added before the first use.</summary>
sealed class JsonConversions
{
    public readonly Dictionary<Type, Func<JSONData, object?>> FromValue = new()
    {
        [typeof(int)] = node => node.AsInt,
        [typeof(long)] = node => node.AsLong,
        [typeof(float)] = node => node.AsFloat,
        [typeof(double)] = node => node.AsDouble,
        [typeof(bool)] = node => node.AsBool,
        [typeof(string)] = node => node.Value,
        [typeof(DateTime)] = node => node.AsDateTime,
    };

    public readonly Dictionary<Type, Func<JSONArray, object?>> FromArray = [];

    /// <summary>Conversions by type. The first one that fits is used.</summary>
    public readonly OrderedDictionary<Type, Func<object, JSONNode>> ToNode = new()
    {
        [typeof(int)] = value => new JSONData((int)value),
        [typeof(long)] = value => new JSONData((long)value),
        [typeof(float)] = value => new JSONData((float)value),
        [typeof(double)] = value => new JSONData((double)value),
        [typeof(bool)] = value => new JSONData((bool)value),
        [typeof(string)] = value => new JSONData((string)value),
        [typeof(IEnumerable<int>)] = value => JSONLazyCreator.listToJsonArray((IEnumerable<int>)value),
        [typeof(IEnumerable<long>)] = value => JSONLazyCreator.listToJsonArray((IEnumerable<long>)value),
        [typeof(IEnumerable<float>)] = value => JSONLazyCreator.listToJsonArray((IEnumerable<float>)value),
        [typeof(IEnumerable<double>)] = value => JSONLazyCreator.listToJsonArray((IEnumerable<double>)value),
        [typeof(IEnumerable<bool>)] = value => JSONLazyCreator.listToJsonArray((IEnumerable<bool>)value),
        [typeof(IEnumerable<string>)] = value => JSONLazyCreator.listToJsonArray((IEnumerable<string>)value),
        [typeof(IEnumerable<DateTime>)] = value => JSONLazyCreator.listToJsonArray((IEnumerable<DateTime>)value),
        [typeof(DateTime)] = value => new JSONData("") { AsDateTime = (DateTime)value },
    };

    public JsonConversions()
    {
        AddLists<int>();
        AddLists<float>();
        AddLists<double>();
        AddLists<bool>();
        AddLists<string>();
        AddLists<DateTime>();
    }

    internal static JsonConversions Current => Game.Shared<JsonConversions>();

    internal static object? Convert<T>(Dictionary<Type, Func<T, object?>> conversions, T node, Type type)
    {
        // The type must match exactly: int? finds nothing in FromValue, although int is there. A
        // miss gives null, which the caller can tell from a converter's own null only by the
        // warning in the log.
        if (conversions.TryGetValue(type, out var convert)) return convert(node);
        WarnOfUnknown(type);
        return null;
    }

    internal static void WarnOfUnknown(Type type) => Log.Warning($"unknown casting type:{type.Name}!");

    void AddLists<T>()
    {
        // Both list types share one delegate, so its result must fit List<T> as well as
        // IEnumerable<T>. Assigning through the indexer replaces an existing entry, where Add
        // would throw.
        FromArray[typeof(IEnumerable<T>)] = FromArray[typeof(List<T>)] = JSONArray.jsonArrayToList<T>;
        FromArray[typeof(T[])] = JSONArray.jsonArrayToArray<T>;
    }
}
