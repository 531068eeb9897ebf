namespace Spindrift.Framework;

/// <summary>
/// A document's overrides for one focus group: <c>"overrides": { "2": { "duel#tickets": 4 }, "3": "third.json" }</c>. Each is either a map
/// from key paths to values, or the name of a file with such a map.
/// </summary>
static class FocusGroupOverrides
{
    const char Separator = '#';

    internal static JSONNode? Of(JSONClass document, string overridesKey, string group) =>
        overridesKey == "" ? null : document.Member(overridesKey)?.Member(group);

    /// <summary>
    /// The entry's file name; null unless it is a plain one. It comes from outside and becomes part of paths and addresses.
    /// </summary>
    internal static string? FileOf(JSONNode? entry) =>
        entry?.Value is { } name && name.Trim('.', ' ') != "" && !name.AsSpan().ContainsAny("/\\:\0") && !name.Contains("..") ? name : null;

    /// <summary>Path of the copy on the device, in its own folder so that a server cannot overwrite the player's save.</summary>
    internal static string CopyOf(string file) => "overrides/" + file;

    /// <summary>
    /// Applies the overrides. Missing objects on a path are created. Throws at the first path that leads through anything else.
    /// </summary>
    internal static void Apply(JSONClass document, JSONClass overrides)
    {
        foreach (var (path, value) in overrides.ToArray())
        {
            var (keys, parent) = (path.Split(Separator), document);
            foreach (var key in keys[..^1])
                parent = (parent.Member(key) ?? (parent[key] = new JSONClass())) as JSONClass
                    ?? throw new FormatException($"\"{key}\" of \"{path}\" is no object");
            parent[keys[^1]] = value;
        }
    }
}
