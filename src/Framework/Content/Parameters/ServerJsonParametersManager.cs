namespace Spindrift.Framework;

/// <summary>Holds the source of each parameter document, and reloads them all when the player's focus group changes.</summary>
public sealed class ServerJsonParametersManager
{
    readonly OrderedDictionary<string, ServerJsonParameters> _sources = [];
    readonly ServerJsonParameters _default;

    /// <summary>Throws if two active settings have the same type.</summary>
    public ServerJsonParametersManager(
        ServerJsonParametersManagerSettings managerSettings, IEnumerable<ServerJsonParametersSettings> jsonSettings)
    {
        foreach (var file in jsonSettings)
            if (file.isActive) _sources.Add(file.type, managerSettings.factory.Create(file));
        var defaultType = managerSettings.defautType ?? "";
        _default = _sources.GetValueOrDefault(defaultType) ?? (_sources[defaultType] = managerSettings.factory.Create(null));
        var groups = managerSettings.focusGroupProvider;
        groups.FocusGroupUpdated += Load;
        if (groups.Initialized) Load(groups);
    }

    public IEnumerable<string> Types => _sources.Keys;

    public bool IsLoaded => _sources.Values.All(static source => source.IsLoaded);

    /// <summary>The source of a document; the default one for an unknown type.</summary>
    public ServerJsonParameters this[string? type] => string.IsNullOrEmpty(type) ? _default : _sources.GetValueOrDefault(type, _default);

    void Load(IFocusGroupProvider groups)
    {
        foreach (var source in _sources.Values) source.LoadFocusGroupData(groups.FocusGroupId);
    }
}

public sealed class ServerJsonParametersManagerSettings
{
    public string? defautType;
    public required IFocusGroupProvider focusGroupProvider;
    public required IServerJsonParametersFactory factory;
}
