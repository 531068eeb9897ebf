using System.Collections.Concurrent;

namespace Spindrift.Framework;

/// <summary>A feature's state as a JSON object in one persistent preference. Each change of a value writes the whole object.</summary>
public class PersistentJsonData
{
    sealed record Form<T>(Func<JSONNode, T> Get, Action<JSONNode, T> Set);

    /// <summary>How each type is read and written, shared by all running games.</summary>
    static readonly ConcurrentDictionary<Type, object> s_forms = new()
    {
        [typeof(int)] = new Form<int>(node => node.AsInt, (node, value) => node.AsInt = value),
        [typeof(uint)] = new Form<uint>(node => node.AsUInt, (node, value) => node.AsUInt = value),
        [typeof(string)] = new Form<string>(node => node.Value, (node, value) => node.Value = value),
        [typeof(float)] = new Form<float>(node => node.AsFloat, (node, value) => node.AsFloat = value),
        [typeof(double)] = new Form<double>(node => node.AsDouble, (node, value) => node.AsDouble = value),
        [typeof(bool)] = new Form<bool>(node => node.AsBool, (node, value) => node.AsBool = value),
        [typeof(DateTime)] = new Form<DateTime>(node => node.AsDateTime, (node, value) => node.AsDateTime = value),
    };

    readonly PersistentPrefsManager _manager;
    readonly string _prefsKey;
    readonly JSONClass _node = [];
    readonly Dictionary<string, IValueChangeble> _wrappers = [];

    /// <summary>The text that was last read or written.</summary>
    string? _text;

    public PersistentJsonData(PersistentPrefsManager manager, string prefsKey)
    {
        (_manager, _prefsKey) = (manager, prefsKey);
        if (manager.Get(prefsKey, "{}") is { } text) Read(text);
        PersistentPrefUserData.ValueChanged += Follow;
    }

    /// <summary>Access to a value. Null if the type is not supported, or if the key was requested as another type before.</summary>
    public JSONValueWrapper<T>? Get<T>(string keyName) =>
        FormOf<T>() is { } form ? Get(keyName, form.Get, form.Set) : _wrappers.GetValueOrDefault(keyName) as JSONValueWrapper<T>;

    public JSONValueWrapper<T>? Get<T>(string keyName, Func<JSONNode, T> getter, Action<JSONNode, T> setter)
    {
        if (_wrappers.TryGetValue(keyName, out var known)) return known as JSONValueWrapper<T>;
        var isList = typeof(T) != typeof(string) && typeof(T).IsAssignableTo(typeof(IEnumerable));
        Prepare();
        // Before each write too, since a text from another device may have brought the key in another shape, which would take no value.
        var wrapper = new JSONValueWrapper<T>(_node, keyName, getter, (_, value) => setter(Prepare(), value));
        wrapper.SetValueEvent += SavePref;
        _wrappers[keyName] = wrapper;
        return wrapper;

        JSONNode Prepare()
        {
            if (isList && _node[keyName] is not JSONArray) _node[keyName] = new JSONArray();
            if (!isList && _node[keyName] is JSONArray) _node.Remove(keyName);
            return _node[keyName];
        }
    }

    /// <summary>Access to a list. Each read returns a new list; assign a list to change it.</summary>
    public JSONValueWrapper<List<T>?>? GetList<T>(string keyName) => FormOf<T>() is { } form
        ? GetList(keyName, form.Get, form.Set)
        : _wrappers.GetValueOrDefault(keyName) as JSONValueWrapper<List<T>?>;

    public JSONValueWrapper<List<T>?>? GetList<T>(string keyName, Func<JSONNode, T> getter, Action<JSONNode, T> setter)
    {
        return Get<List<T>?>(keyName, array => [.. array.Childs.Select(getter)], Write)?
            .SetComparator(static (a, b) => a is null || b is null ? a == b : a.SequenceEqual(b));

        void Write(JSONNode old, List<T>? list)
        {
            var array = new JSONArray();
            foreach (var item in list ?? [])
            {
                var element = new JSONData("");
                setter(element, item);
                array.Add(element);
            }
            _node[keyName] = array;
        }
    }

    public void Set<T>(string keyName, T data) => Get<T>(keyName)?.Value = data;

    public bool Has(string keyName) => _node.ContainsKey(keyName);

    /// <summary>Reads a value. A missing key returns the default and, unlike the value of a wrapper, is not created.</summary>
    public T? ValueOf<T>(string keyName) => Has(keyName) ? Get<T>(keyName)!.Value : default;

    /// <summary>Deletes all values. Wrappers obtained earlier no longer save anything.</summary>
    public void Clear()
    {
        _node.Clear();
        foreach (var wrapper in _wrappers.Values) wrapper.ValueChangedEvent -= SavePref;
        _wrappers.Clear();
        SavePref();
    }

    /// <summary>Adds support for a type. Call it once per type, from a static constructor.</summary>
    protected static void AddParsers<T>(Func<JSONNode, T> getter, Action<JSONNode, T> setter)
    {
        if (!s_forms.TryAdd(typeof(T), new Form<T>(getter, setter))) throw new ArgumentException($"{typeof(T).Name} has its parsers");
    }

    static Form<T>? FormOf<T>() => s_forms.GetValueOrDefault(typeof(T)) as Form<T>;

    /// <summary>
    /// Reads the text again when it has changed: it may load late or come from another device, and must not be overwritten with an old
    /// state.
    /// </summary>
    void Follow(PersistentPrefUserData changed, string previous)
    {
        if (changed.Model.Name != _prefsKey) return;
        var text = _manager.Get(_prefsKey) ?? changed.data;
        if (text == _text) return;
        _node.Clear();
        Read(text.Length > 0 ? text : "{}");
    }

    /// <summary>Reads the text. An invalid one counts as empty, but stays stored until the first change.</summary>
    void Read(string text)
    {
        if (StrictJson.ReadObject(_text = text) is { } stored) _node.include(stored);
        else Log.Warning($"The preference \"{_prefsKey}\" holds no JSON object and counts as empty");
    }

    void SavePref() => _manager.Set(_prefsKey, _text = StrictJson.Write(_node));
}
