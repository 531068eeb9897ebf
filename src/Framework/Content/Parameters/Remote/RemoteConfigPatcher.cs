using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Writes remote values into documents as they are read: the key "parameters__sync__batchSize" goes to "batchSize" in "sync" of the
/// type "parameters". The sources that it makes read again when one of their keys has changed.
/// </summary>
public sealed class RemoteConfigPatcher(IRemoteConfig remote, IGameParametersCollectionFactory collections)
    : IServerJsonParametersFactory, IGameParametersCollectionFactory
{
    public const string Separator = "__";

    /// <summary>Real seconds, so that changes which come together cause one load.</summary>
    public const float ReloadDelay = 1;

    /// <summary>What the latest document of each type was patched with.</summary>
    readonly Dictionary<string, (string Key, string Value)[]> _patched = [];

    public ServerJsonParameters Create(ServerJsonParametersSettings? settings)
    {
        var source = new ServerJsonParametersFactory(this).Create(settings);
        return settings is null ? source : new Reloading(source, remote, () => !_patched[settings.type].SequenceEqual(For(settings.type)));
    }

    public GameParametersCollection Create(string type, JSONNode? json)
    {
        foreach (var (key, value) in _patched[type] = For(type))
            if (json is not null && !TryWrite(json, key[(type.Length + Separator.Length)..].Split(Separator), value))
                Log.Warning($"The remote key \"{key}\" is passed over: \"{value}\" does not fit there");
        return collections.Create(type, json);
    }

    static bool TryWrite(JSONNode document, string[] path, string value)
    {
        JSONNode? parent = document;
        foreach (var key in path[..^1]) parent = parent?.Member(key);
        if (parent is not JSONClass || path[^1] == "" || !Fits(parent.Member(path[^1]), value)) return false;
        parent[path[^1]] = value;
        return true;
    }

    /// <summary>A truth stays a truth and a number a number. Objects and lists cannot be written as a text.</summary>
    static bool Fits(JSONNode? present, string value) => present switch
    {
        JSONClass or JSONArray => false,
        JSONData when bool.TryParse(present.Value, out _) => bool.TryParse(value, out _) || value is "0" or "1",
        JSONData when IsNumber(present.Value) => IsNumber(value),
        _ => true,
    };

    /// <summary>Written with a point: "2,5" may as well be a list.</summary>
    static bool IsNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, StringTools.culture, out var number) && float.IsFinite(number);

    (string, string)[] For(string type)
    {
        List<(string, string)> values = [];
        foreach (var key in remote.Keys)
            if (key.StartsWith(type + Separator, StringComparison.Ordinal)) values.Add((key, remote.GetValue(key, "")));
        return [.. values];
    }

    sealed class Reloading : ServerJsonParameters
    {
        readonly ServerJsonParameters _source;
        readonly Func<bool> _isOutdated;
        string? _focusGroupId;
        Routine? _reload;

        public Reloading(ServerJsonParameters source, IRemoteConfig remote, Func<bool> isOutdated)
        {
            (_source, _isOutdated) = (source, isOutdated);
            remote.Changed += () =>
            {
                _reload?.Stop();
                _reload = CoroutineRunner.ImmortalInstance?.Run(Reload());
            };
        }

        public override event Action? ChangedEvent
        {
            add => _source.ChangedEvent += value;
            remove => _source.ChangedEvent -= value;
        }

        public override bool IsLoaded => _source.IsLoaded;

        public override GameParametersCollection Data => _source.Data;

        public override string OverridesKey => _source.OverridesKey;

        public override void LoadFocusGroupData(string focusGroupId) => _source.LoadFocusGroupData(_focusGroupId = focusGroupId);

        IEnumerator Reload()
        {
            yield return Wait.RealSeconds(ReloadDelay);
            if (_focusGroupId != null && _isOutdated()) _source.LoadFocusGroupData(_focusGroupId);
        }
    }
}
