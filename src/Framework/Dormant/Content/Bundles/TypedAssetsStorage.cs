namespace Spindrift.Dormant;

/// <summary>A family of assets by short name: two lists of one length. The index is made when it is first needed.</summary>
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

    /// <summary>Those that can be had by name.</summary>
    public IEnumerable<T> Assets => AssetByName.Values;

    public int Length => assets.Count;

    public IReadOnlyList<string> AssetNames => assetNames;

    public T this[int index] => assets[index];

    public T? this[string? assetName] => string.IsNullOrEmpty(assetName) ? null : AssetByName.GetValueOrDefault(assetName);

    /// <summary>-1 for a name that is not listed.</summary>
    public int IndexByName(string assetName) => assetNames.IndexOf(assetName);

    /// <summary>Makes the index anew. Lists of different lengths give none, and it ends at a name that comes twice.</summary>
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

/// <summary>With a third list, which may be shorter.</summary>
public class TypedAssetsStorageWithProperty<T, TProperty> : TypedAssetsStorage<T> where T : class where TProperty : new()
{
    static readonly TProperty s_defaultPropertyValue = new();

    public List<TProperty> properties = [];

    public TProperty GetProperty(int index) => index >= 0 && index < properties.Count ? properties[index] : s_defaultPropertyValue;

    public TProperty GetProperty(string assetName) => GetProperty(IndexByName(assetName));
}
