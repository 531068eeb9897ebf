namespace Spindrift.Framework;

/// <summary>Members that may be missing. Unlike the indexer, these never make one.</summary>
public static class JsonMembers
{
    /// <summary>Null also when it says "null".</summary>
    public static JSONNode? Member(this JSONNode json, string key) => JSON.IsNull(json, key) ? null : json[key];

    public static string? TextAt(this JSONNode json, string key) => json.ContainsKey(key) ? json[key].Value : null;
}
