/*
 * Holds the parameters of one link with its activation state and offers them to readers through
 * IDeepLinkData. An owner fills the map with SetData, SetAndSortData or the indexer and then calls
 * InvokeActivated or InvokeUpdated itself, since changing the data raises no event.
 */
namespace Spindrift.PublisherSdk;

public interface IDeepLinkData
{
    event Action? Activated, Updated;

    DeepLinkType Type { get; }

    bool IsActivated { get; }

    IReadOnlyDictionary<string, object?> Data { get; }

    /// <summary>The value of a parameter; null if the link does not have it.</summary>
    object? this[string key] { get; }

    bool TryGetTypedValue<T>(string key, out T? value);
}

public enum DeepLinkType
{
    Install,
    Startup,
    Foreground,
}

public class MutableDeepLinkData(DeepLinkType type) : IDeepLinkData, IDisposable
{
    Dictionary<string, object?> _data = [];

    public event Action? Activated, Updated;

    public DeepLinkType Type => type;

    public bool IsActivated { get; private set; }

    public IReadOnlyDictionary<string, object?> Data => _data;

    public object? this[string key]
    {
        get => _data.GetValueOrDefault(key);
        set => _data[key] = value;
    }

    public bool TryGetTypedValue<T>(string key, out T? value) => CSharpUtility.TryGetTypedValue(_data, key, out value);

    /// <summary>
    /// The flag is set first, so a handler already sees IsActivated as true. It stays true
    /// afterwards: ClearData and Dispose do not reset it.
    /// </summary>
    public void InvokeActivated()
    {
        IsActivated = true;
        Events.Tell(Activated);
    }

    public void InvokeUpdated() => Events.Tell(Updated);

    /// <summary>Replaces the data by a copy of the map.</summary>
    public void SetData(IEnumerable<KeyValuePair<string, object?>>? map) => _data = new(map ?? []);

    /// <summary>
    /// Case is ignored only for sorting; lookups stay case-sensitive, so "A" and "a" are two
    /// entries. Null gives an empty map.
    /// </summary>
    public void SetAndSortData(IEnumerable<KeyValuePair<string, object?>>? map) =>
        SetData(map?.OrderBy(static pair => pair.Key, StringComparer.InvariantCultureIgnoreCase));

    /// <summary>
    /// Puts a new map in place, so one obtained from Data earlier keeps its content.
    /// </summary>
    public void ClearData() => _data = [];

    public void Dispose()
    {
        Activated = Updated = null;
        ClearData();
        GC.SuppressFinalize(this);
    }

    public override string ToString() =>
        $"[DeepLinkData: Type: {Type}, IsActivated: {IsActivated}, Data: {JsonUtility.Serialize(LinkPrivacy.Masked(_data))}]";
}
