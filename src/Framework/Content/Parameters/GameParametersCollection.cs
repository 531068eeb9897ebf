using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// A part of a document, to be read: <c>Data["duel"].GetInt("tickets", 3)</c>. What is missing gives the default of the call. A key
/// with the ending of the platform, such as "tickets_win", counts before the plain one.
/// </summary>
public class GameParametersCollection(JSONNode? data)
{
    public const string ANDROID_PLATFORM_SUFFIX = "_android", IOS_PLATFORM_SUFFIX = "_ios", WINDOWS_PLATFORM_SUFFIX = "_win";

    public static readonly GameParametersCollection empty = new(null);

    public static readonly IReadOnlyList<string> emptyStringList = [];

    /// <summary>For this one alone: the parts below it always have them.</summary>
    public bool SupportPlatformOverrides { get; set; } = true;

    /// <summary>Takes every node that is asked for, here or below. A key that never gets there is misspelled or forgotten.</summary>
    public ISet<JSONNode>? Asked { get; init; }

    /// <summary>Hears of each key, here or below, that has a value of another kind than what is asked for.</summary>
    public Action<string>? Misfit { get; init; }

    public int Count => Node?.Count ?? 0;

    /// <summary>The key under which it stands, for an item that of its list.</summary>
    string Name { get; init; } = "";

    /// <summary>Shared with whoever made it. The placeholder of something missing is none: reading would fill it.</summary>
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

    /// <summary>In the order of the document.</summary>
    public IEnumerable<string> GetKeys() => (Fitting<JSONClass>(Node, Name) as JSONClass)?.getKeys ?? emptyStringList;

    /// <summary>Of a list.</summary>
    public IEnumerable<GameParametersCollection> Items() =>
        Enumerable.Range(0, Fitting<JSONArray>(Node, Name)?.Count ?? 0).Select(index => this[index]);

    /// <summary>Exactly this one, whatever the platform.</summary>
    public bool HasKey(string key) => Node?.ContainsKey(key) == true;

    /// <summary>An empty text counts as missing. It does not for an index or a path.</summary>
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

    /// <summary>What is there and is neither "true" nor a whole number other than 0 is false, whatever the default.</summary>
    public bool GetBool(string key, bool defaultValue) => Fitting<JSONData>(Child(Node, key), key)?.AsBool ?? defaultValue;

    /// <summary>Local time, written "yyyy-MM-dd HH:mm:ss". A default that is written otherwise throws.</summary>
    public DateTime GetDateTime(string key, string defaultText) => DateOf(GetString(key, ""), defaultText);

    public DateTime GetDateTime(IEnumerable<string> path, string defaultText) => DateOf(GetString(path, ""), defaultText);

    public string AsString(string defaultValue) => Node?.Value ?? defaultValue;

    /// <summary>The default only when it is missing: what is no number is 0.</summary>
    public int AsInt(int defaultValue) => Node?.AsInt ?? defaultValue;

    public float AsFloat(float defaultValue) => Node?.AsFloat ?? defaultValue;

    public bool AsBool(bool defaultValue) => Node?.AsBool ?? defaultValue;

    /// <summary>A copy of it, or of a member when it is an object. Of something missing, an empty node.</summary>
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

    /// <summary>Passes it on, whatever its kind.</summary>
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
