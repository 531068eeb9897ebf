namespace Spindrift.Framework;

/// <summary>Helpers for reading and writing the profile's records. Reading does not change the document.</summary>
static class ProfileJson
{
    internal static DateTime? DateAt(this JSONNode json, string key) =>
        json.TextAt(key) is { } text ? TimeUtils.TryParseDateTime(text) : null;

    /// <summary>Reads a list, leaving out elements for which the function returns null. Throws if the member is not an array.</summary>
    internal static List<T> ListAt<T>(this JSONNode json, string key, Func<JSONNode, T?> read) where T : class =>
        json.ContainsKey(key) ? [.. ((JSONArray)json[key]).Childs.Select(read).OfType<T>()] : [];

    internal static JSONNode Date(DateTime date) => TimeUtils.DateTimeToMySQLString(date);

    internal static JSONArray Array<T>(IEnumerable<T> items, Func<T, JSONNode> write)
    {
        var array = new JSONArray();
        foreach (var item in items) array.Add(write(item));
        return array;
    }
}
