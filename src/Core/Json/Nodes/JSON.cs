using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Functions for reading documents and their members.</summary>
public static class JSON
{
    public static JSONNode? Parse(string? text) => JSONNode.Parse(text);

    /// <summary>Converts a node, or one of its members, to a type. A missing member throws.</summary>
    public static T? Parse<T>(JSONNode node, string? fieldName = null)
    {
        if (!string.IsNullOrEmpty(fieldName))
        {
            if (IsNull(node, fieldName))
            {
                var message = $"jsonNode has not {fieldName} field!";
                Log.Warning(message);
                throw new ArgumentException(message);
            }
            node = node[fieldName];
        }
        return (T?)node.As(typeof(T));
    }

    /// <summary>Whether a member is missing, null or the text "null".</summary>
    public static bool IsNull(JSONNode node, string key) => !node.ContainsKey(key) || node[key] == null || node[key].Value == "null";

    /// <summary>
    /// Follows a path of keys joined by points; "." is the root itself. Logs a warning and returns null when the path does not exist.
    /// </summary>
    public static JSONNode? parseJsonPath(JSONNode? root, string? path)
    {
        if (root == null || string.IsNullOrEmpty(path))
        {
            Log.Warning(root == null ? "root is null!" : "path is null or empty!");
            return root;
        }
        if (path == ".") return root;
        var found = root;
        foreach (var key in path.Split('.'))
        {
            if (IsNull(found, key))
            {
                Log.Warning($"cRoot has not {key} field!");
                return null;
            }
            found = found[key];
        }
        return found;
    }
}
