namespace Spindrift.Dormant;

/// <summary>Assets of one type by short name, stored as two lists of equal length. The index is built on first use.</summary>
public class TypedAssetsStorage<T> : SettingsAsset where T : class
{
    public List<T> assets = [];

    public List<string> assetNames = [];

    Dictionary<string, T>? _assetByName;

    public Dictionary<string, T> AssetByName
    {
        get
        {
            if (_assetByName is null) Init();
            return _assetByName!;
        }
        set => _assetByName = value;
    }

    /// <summary>All assets that have a name.</summary>
    public IEnumerable<T> Assets => AssetByName.Values;

    public int Length => assets.Count;

    public IReadOnlyList<string> AssetNames => assetNames;

    public T this[int index] => assets[index];

    public T? this[string? assetName] => string.IsNullOrEmpty(assetName) ? null : AssetByName.GetValueOrDefault(assetName);

    /// <summary>The index of a name; -1 if it is not listed.</summary>
    public int IndexByName(string assetName) => assetNames.IndexOf(assetName);

    /// <summary>Builds the index. It is empty if the lists differ in length, and stops at the first repeated name.</summary>
    public void Init()
    {
        if (assets.Count != assetNames.Count && KeepsIndex && _assetByName != null) return;
        _assetByName = [];
        if (assets.Count != assetNames.Count) return;
        foreach (var (name, asset) in assetNames.Zip(assets))
        {
            if (!IsIndexed(name) || name != null && _assetByName.TryAdd(name, asset)) continue;
            Log.Error($"{Name} cannot take \"{name}\" as one more name", this);
            return;
        }
    }

    private protected virtual bool KeepsIndex => false;

    private protected virtual bool IsIndexed(string? name) => true;
}

/// <summary>Adds a third list with a property for each asset. It may be shorter than the others.</summary>
public class TypedAssetsStorageWithProperty<T, TProperty> : TypedAssetsStorage<T> where T : class where TProperty : new()
{
    static readonly TProperty s_defaultPropertyValue = new();

    public List<TProperty> properties = [];

    public TProperty GetProperty(int index) => index >= 0 && index < properties.Count ? properties[index] : s_defaultPropertyValue;

    public TProperty GetProperty(string assetName) => GetProperty(IndexByName(assetName));
}
