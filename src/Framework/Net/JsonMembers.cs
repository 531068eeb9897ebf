namespace Spindrift.Framework;

/// <summary>Reads members that may be missing. Unlike the indexer, it never creates them.</summary>
public static class JsonMembers
{
    /// <summary>The member; null if it is missing or has the JSON value null.</summary>
    public static JSONNode? Member(this JSONNode json, string key) => JSON.IsNull(json, key) ? null : json[key];

    public static string? TextAt(this JSONNode json, string key) => json.ContainsKey(key) ? json[key].Value : null;
}
