using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Reads a part of a parameter document: <c>Data["duel"].GetInt("tickets", 3)</c>. A missing value returns the given default. A key with
/// the platform's suffix, such as "tickets_win", takes precedence over the plain one.
/// </summary>
public class GameParametersCollection(JSONNode? data)
{
    public const string ANDROID_PLATFORM_SUFFIX = "_android", IOS_PLATFORM_SUFFIX = "_ios", WINDOWS_PLATFORM_SUFFIX = "_win";

    public static readonly GameParametersCollection empty = new(null);

    public static readonly IReadOnlyList<string> emptyStringList = [];

    /// <summary>Whether keys with a platform suffix are used at this level. Nested parts always use them.</summary>
    public bool SupportPlatformOverrides { get; set; } = true;

    /// <summary>Collects every node that is read, here or in nested parts, to find keys that are misspelled or unused.</summary>
    public ISet<JSONNode>? Asked { get; init; }

    /// <summary>Called with each key, here or in nested parts, whose value has another type than requested.</summary>
    public Action<string>? Misfit { get; init; }

    public int Count => Node?.Count ?? 0;

    /// <summary>The key of this part in its parent; for an element of a list, that of the list.</summary>
    string Name { get; init; } = "";

    /// <summary>The JSON node, not a copy. Null for a missing part, since reading a placeholder would create it.</summary>
    protected JSONNode? Node { get; } = data is JSONLazyCreator ? null : data;

    static string? PlatformSuffix => Game.Current.Devices.Machine.Platform switch
    {
        RuntimePlatform.Android => ANDROID_PLATFORM_SUFFIX,
        RuntimePlatform.IPhone => IOS_PLATFORM_SUFFIX,
        RuntimePlatform.Windows => WINDOWS_PLATFORM_SUFFIX,
        _ => null,
    };

    public GameParametersCollection this[string key] => Over(Child(Node, key), key);

    public GameParametersCollection this[int index] => Over(Element(index), Name);

    public static implicit operator string(GameParametersCollection collection) => collection.AsString("");

    /// <summary>The keys in the order of the document.</summary>
    public IEnumerable<string> GetKeys() => (Fitting<JSONClass>(Node, Name) as JSONClass)?.getKeys ?? emptyStringList;

    public IEnumerable<GameParametersCollection> Items() =>
        Enumerable.Range(0, Fitting<JSONArray>(Node, Name)?.Count ?? 0).Select(index => this[index]);

    /// <summary>Whether exactly this key exists, without any platform suffix.</summary>
    public bool HasKey(string key) => Node?.ContainsKey(key) == true;

    /// <summary>Reads a text. An empty one counts as missing, but not when it is read by index or path.</summary>
    public string GetString(string key, string defaultValue) =>
        Fitting<JSONData>(Child(Node, key), key)?.Value is { Length: > 0 } text ? text : defaultValue;

    public string GetString(int index, string defaultValue) => Element(index)?.Value ?? defaultValue;

    public string GetString(IEnumerable<string> path, string defaultValue) => path.Aggregate(Node, Child)?.Value ?? defaultValue;

    public int GetInt(string key, int defaultValue)
    {
        if (Child(Node, key) is not { } value) return defaultValue;
        if (int.TryParse(value.Value, NumberStyles.Integer, StringTools.culture, out var number)) return number;
        Misfit?.Invoke(key);
        return defaultValue;
    }

    public float GetFloat(string key, float defaultValue)
    {
        if (Child(Node, key) is not { } value) return defaultValue;
        if (StringTools.FloatTryParse(value.Value, out var number) && float.IsFinite(number)) return number;
        Misfit?.Invoke(key);
        return defaultValue;
    }

    /// <summary>Reads a truth value. Anything other than "true" or a whole number except 0 is false, whatever the default.</summary>
    public bool GetBool(string key, bool defaultValue) => Fitting<JSONData>(Child(Node, key), key)?.AsBool ?? defaultValue;

    /// <summary>Reads a local time, written "yyyy-MM-dd HH:mm:ss". A default in another format throws.</summary>
    public DateTime GetDateTime(string key, string defaultText) => DateOf(GetString(key, ""), defaultText);

    public DateTime GetDateTime(IEnumerable<string> path, string defaultText) => DateOf(GetString(path, ""), defaultText);

    public string AsString(string defaultValue) => Node?.Value ?? defaultValue;

    /// <summary>The value as a number. The default applies only if it is missing: text that is not a number is 0.</summary>
    public int AsInt(int defaultValue) => Node?.AsInt ?? defaultValue;

    public float AsFloat(float defaultValue) => Node?.AsFloat ?? defaultValue;

    public bool AsBool(bool defaultValue) => Node?.AsBool ?? defaultValue;

    /// <summary>Copies this part, or one member of an object. A missing part gives an empty node.</summary>
    public JSONNode ToJson(string? key = null) =>
        Copy(Node is JSONClass members && !string.IsNullOrEmpty(key) ? members[key] : Node);

    public override string ToString() => Node?.ToString() ?? "";

    static DateTime DateOf(string text, string defaultText)
    {
        try
        {
            return TimeUtils.ParseMySQLDateTime(text != "" ? text : defaultText);
        }
        catch (FormatException)
        {
            return TimeUtils.ParseMySQLDateTime(defaultText);
        }
    }

    GameParametersCollection Over(JSONNode? node, string name) =>
        node is null ? empty : new(node) { Name = name, Asked = Asked, Misfit = Misfit };

    /// <summary>Reports a node of another type than expected. Returns the node in any case.</summary>
    JSONNode? Fitting<T>(JSONNode? node, string name) where T : JSONNode
    {
        if (node is not (null or T)) Misfit?.Invoke(name);
        return node;
    }

    JSONNode? Child(JSONNode? parent, string key)
    {
        if (Fitting<JSONClass>(parent, Name) is not JSONClass members) return null;
        if (SupportPlatformOverrides && PlatformSuffix is { } suffix && members.ContainsKey(key + suffix)) key += suffix;
        return members.ContainsKey(key) ? Note(members[key]) : null;
    }

    JSONNode? Element(int index) =>
        Fitting<JSONArray>(Node, Name) is JSONArray items && index >= 0 && index < items.Count ? Note(items[index]) : null;

    JSONNode? Note(JSONNode? node)
    {
        if (node is not null) Asked?.Add(node);
        return node;
    }

    JSONNode Copy(JSONNode? node)
    {
        Note(node);
        if (node is JSONData value) return value.quote ? new JSONData(value.Value) : new JSONData(0) { Value = value.Value };
        JSONNode copy = node is JSONClass ? new JSONClass() : node is JSONArray ? new JSONArray() : new JSONNode();
        foreach (var (key, member) in node as JSONClass ?? []) copy[key] = Copy(member);
        foreach (var item in node as JSONArray ?? []) copy.Add(Copy(item));
        return copy;
    }
}
