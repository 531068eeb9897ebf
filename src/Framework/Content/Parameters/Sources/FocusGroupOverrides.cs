namespace Spindrift.Framework;

/// <summary>
/// What a document says for one focus group: <c>"overrides": { "2": { "duel#tickets": 4 }, "3": "third.json" }</c>. Either paths of
/// keys with their values, or the name of a file of such.
/// </summary>
static class FocusGroupOverrides
{
    const char Separator = '#';

    internal static JSONNode? Of(JSONClass document, string overridesKey, string group) =>
        overridesKey == "" ? null : document.Member(overridesKey)?.Member(group);

    /// <summary>Null unless the entry is the plain name of a file: it comes from outside, and goes into paths and addresses.</summary>
    internal static string? FileOf(JSONNode? entry) =>
        entry?.Value is { } name && name.Trim('.', ' ') != "" && !name.AsSpan().ContainsAny("/\\:\0") && !name.Contains("..") ? name : null;

    /// <summary>In a folder of their own: a server that names the player's file must not replace it.</summary>
    internal static string CopyOf(string file) => "overrides/" + file;

    /// <summary>Objects that are missing on a path are made. Throws at the first path that leads through anything else.</summary>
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
