namespace Spindrift.Framework;

/// <summary>How the records of the profile read and write their members. Reading leaves the document as it is.</summary>
static class ProfileJson
{
    internal static DateTime? DateAt(this JSONNode json, string key) =>
        json.TextAt(key) is { } text ? TimeUtils.TryParseDateTime(text) : null;

    /// <summary>Without those that the reader rejects. Throws for a member that is no array.</summary>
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
