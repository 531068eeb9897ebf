using System.Text;
using static Spindrift.Engagement.NotificationsCollection;

namespace Spindrift.Engagement;

/// <summary>The registry of all reminders, which keep their ids from launch to launch. It is loaded when it is first needed.</summary>
public sealed partial class LocalNotificationController
{
    public const string StorageKey = "NotificationsStorage";

    readonly List<IPushNotification> _entries = [];

    /// <summary>Copies of the built-in reminders with their original delays, which sending changes.</summary>
    readonly List<IPushNotification> collection = [];

    readonly Dictionary<string, string> variables = [];
    JSONClass jsonStorage = [];
    int lastKnownId = 1;
    bool _isBuilt, _isBuilding;

    List<IPushNotification> Entries
    {
        get
        {
            if (!_isBuilt) Build();
            return _entries;
        }
    }

    /// <summary>Converts a reminder to JSON. Returns null for types that cannot be saved.</summary>
    public static JSONClass? SerializeNotification(IPushNotification description) => (description as SerializedPushNotification)?.ToJson();

    public static SerializedPushNotification DeserealizeNotification(JSONNode json)
    {
        var isRandom = json["type"].Value == RandomSerializedPushNotification.TypeName;
        var record = isRandom ? new RandomSerializedPushNotification() : new SerializedPushNotification();
        record.Read(json);
        return record;
    }

    /// <summary>Adds or updates a reminder by its name. Returns the registry's entry, which can then be changed and sent.</summary>
    public IPushNotification AddNotification(IPushNotification description)
    {
        var known = GetNotification(description.Name);
        if (known == description) return known;
        if (known is SerializedPushNotification record && known.GetType() == description.GetType())
        {
            record.CopySettingsFrom((SerializedPushNotification)description);
            return Store(record);
        }
        if (known != null) description.Id = known.Id;
        while (known is null && (description.Id == 0 || GetNotification(description.Id) != null)) description.Id = ++lastKnownId;
        return Store(Copy(description));
    }

    public IPushNotification? GetNotification(int id) => Entries.Find(entry => entry.Id == id);

    public IPushNotification? GetNotification(string name) => Entries.Find(entry => entry.Name == name);

    public IPushNotification? RemoveNotification(IPushNotification description) => RemoveNotification(description.Name);

    public IPushNotification? RemoveNotification(string name)
    {
        if (GetNotification(name) is not { } entry) return null;
        CancelNotification(entry.Id);
        Entries.Remove(entry);
        jsonStorage.Remove(Digits(entry.Id));
        SaveRegistry();
        return entry;
    }

    /// <summary>Replaces the reminder of the same name and returns the old one. The new one is not sent.</summary>
    public IPushNotification? ReplaceNotification(IPushNotification description)
    {
        if (GetNotification(description.Name) is not { } previous) return null;
        CancelNotification(description.Id = previous.Id);
        Store(description);
        SendRelevantNotifications();
        return previous;
    }

    public void SetVariable(string name, string value) => variables[name] = value;

    /// <summary>Replaces "{name}" with the value of that variable, or with the bare name. A backslash escapes the next character.</summary>
    public string SubstituteVariables(string text)
    {
        StringBuilder result = new();
        StringBuilder? name = null;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\\') (name ?? result).Append(text.AsSpan(++i, i < text.Length ? 1 : 0));
            else if (text[i] == '{' && name is null) name = new();
            else if (text[i] == '}' && name != null) EndName();
            else (name ?? result).Append(text[i]);
        }
        EndName();
        return result.ToString();

        void EndName()
        {
            if (name?.ToString() is { } key) result.Append(variables.GetValueOrDefault(key, key));
            name = null;
        }
    }

    static IPushNotification Copy(IPushNotification description) =>
        SerializeNotification(description) is { } json ? DeserealizeNotification(json) : description;

    void Build()
    {
        _isBuilt = _isBuilding = true;
        jsonStorage = StrictJson.ReadObject(Preferences.GetText(StorageKey, "{}")) ?? [];
        foreach (var stored in jsonStorage.Childs)
            if (stored is JSONClass) _entries.Add(DeserealizeNotification(stored));
        if (NotificationsCollection.Instance is { } builtIn)
        {
            Register(builtIn.pushNotifications);
            Register(builtIn.randomPushNotifications);
        }
        _isBuilding = false;
        SaveRegistry();
    }

    void Register(IReadOnlyList<IPushNotification> builtIn)
    {
        for (var i = builtIn.Count - 1; i >= 0; i--)
        {
            var pristine = Copy(builtIn[i]);
            pristine.Id = AddNotification(Copy(builtIn[i])).Id;
            collection.Add(pristine);
        }
    }

    IPushNotification Store(IPushNotification entry)
    {
        var place = Entries.FindIndex(other => other.Id == entry.Id);
        if (place < 0) _entries.Add(entry);
        else _entries[place] = entry;
        if (SerializeNotification(entry) is { } json) jsonStorage[Digits(entry.Id)] = json;
        if (!_isBuilding) SaveRegistry();
        return entry;
    }

    /// <summary>Saves the registry to the preferences at once, since there may be no further frame after a pause.</summary>
    void SaveRegistry()
    {
        var text = StrictJson.Write(jsonStorage);
        if (text == Preferences.GetText(StorageKey)) return;
        Preferences.Set(StorageKey, text);
        Saving.Soon();
    }
}
