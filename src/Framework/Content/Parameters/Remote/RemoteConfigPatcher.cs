using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Writes remote values into parameter documents when they are read: the key "parameters__sync__batchSize" sets "batchSize" in "sync" of
/// the document "parameters". A document loads again when one of its keys changes.
/// </summary>
public sealed class RemoteConfigPatcher(IRemoteConfig remote, IGameParametersCollectionFactory collections)
    : IServerJsonParametersFactory, IGameParametersCollectionFactory
{
    public const string Separator = "__";

    /// <summary>Real seconds to wait before loading again, so that simultaneous changes cause a single load.</summary>
    public const float ReloadDelay = 1;

    /// <summary>The remote values applied to each document when it was last read.</summary>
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

    /// <summary>
    /// Whether a value may replace the present one: the type must stay a truth value or a number, and objects and lists cannot be replaced.
    /// </summary>
    static bool Fits(JSONNode? present, string value) => present switch
    {
        JSONClass or JSONArray => false,
        JSONData when bool.TryParse(present.Value, out _) => bool.TryParse(value, out _) || value is "0" or "1",
        JSONData when IsNumber(present.Value) => IsNumber(value),
        _ => true,
    };

    /// <summary>Whether a text is a number with a decimal point. "2,5" is not, since it may be a list.</summary>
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
