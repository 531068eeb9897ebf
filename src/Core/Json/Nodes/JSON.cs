using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Reading documents and what they hold.</summary>
public static class JSON
{
    public static JSONNode? Parse(string? text) => JSONNode.Parse(text);

    /// <summary>The node, or the member that is named, as a value of a type. A missing member throws.</summary>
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

    /// <summary>Whether the member is missing or null, or says "null".</summary>
    public static bool IsNull(JSONNode node, string key) => !node.ContainsKey(key) || node[key] == null || node[key].Value == "null";

    /// <summary>Follows keys that are joined by points; "." is the root itself. Null, with a warning, when there is no such way.</summary>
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
