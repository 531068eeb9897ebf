namespace Spindrift.PublisherSdk;

/// <summary>
/// GameAnalytics fetches its values by itself: a fetch here only waits for them, and values that come later count as another fetch.
/// </summary>
/// <param name="configs">Null where the game has no such service: every fetch times out, and the defaults count.</param>
sealed class GameAnalyticsRemoteConfigService(IAnalyticsConfigs? configs, GameAnalyticsRemoteConfigSettings settings)
    : AbstractRemoteConfigService
{
    const string Label = "[RemoteConfig] [GA]";

    /// <summary>The first characters of a test's id are the key of its readable name; this is their number.</summary>
    const int ShortIdLength = 16;

    IReadOnlyDictionary<string, ConfigValue> _defaults = new Dictionary<string, ConfigValue>();
    Routine? _wait;

    public override string ServiceName => "GMA";

    public override string RemoteConfigLabel => Label;

    bool IsReady => configs is { IsInitialized: true, IsReady: true };

    public override void Initialize(IReadOnlyDictionary<string, ConfigValue> defaults)
    {
        _defaults = defaults;
        if (configs != null) configs.Updated += () => CompleteFetch(ErrorType.FetchFailed, "Remotes are not ready");
    }

    public override void Fetch()
    {
        _wait?.Stop();
        _wait = Orbisk.Runner.Run(WaitForRemotes());
    }

    public override void CancelFetch() => CompleteFetch(ErrorType.Cancelled, CancelledText);

    public override IReadOnlyList<ABTest> FindAbTests(IRemoteConfig remote)
    {
        var (id, variant) = (configs?.AbTestId, configs?.AbTestVariantId);
        Orbisk.Logger.LogInfo($"{Label} Ab test check: id = {id}, variant = {variant}");
        if (string.IsNullOrEmpty(id)) return [];
        var key = id[..Math.Min(id.Length, ShortIdLength)];
        Orbisk.Logger.LogInfo($"{Label} short ab test name {key} trying to find it in remotes");
        var name = remote.GetString(key);
        if (string.IsNullOrEmpty(name)) Orbisk.Logger.LogInfo($"{Label} No readable name for ab test name {name = key}");
        return [new ABTest(name, variant == "ctrl" ? "control" : "test " + variant)];
    }

    /// <summary>Returns all values, with the defaults where the service has none.</summary>
    public override IReadOnlyDictionary<string, ConfigValue> GetAllKeyValues()
    {
        if (string.IsNullOrEmpty(configs?.Json)) return _defaults;
        var values = _defaults.ToDictionary();
        if (JsonUtility.Deserialize(configs.Json) is Dictionary<string, object?> map)
        {
            foreach (var (key, value) in map) values[key] = new ConfigValue(value is IEnumerable and not string ? Json(value) : value);
        }
        else
        {
            foreach (var entry in configs.PlainText.Split(','))
                if (entry.Split(':') is [var key, var text, ..]) values[key] = new ConfigValue(text);
        }
        return values;

        static string Json(object value) => JsonUtility.Serialize(value);
    }

    public override bool GetBool(string key) => new ConfigValue(GetString(key)).BoolValue;

    public override string? GetString(string key) =>
        configs?.ValueOf(key) is { Length: > 0 } text ? text : _defaults.GetValueOrDefault(key)?.StringValue;

    public override int GetInt(string key) => ConfigValue.Number<int>(GetString(key));

    public override long GetLong(string key) => ConfigValue.Number<long>(GetString(key));

    public override float GetFloat(string key) => ConfigValue.Number<float>(GetString(key));

    public override double GetDouble(string key) => ConfigValue.Number<double>(GetString(key));

    public override byte[] GetBytes(string key) => Convert.FromBase64String(GetString(key) ?? "");

    protected override RemoteConfigStatus GetActualStatus() =>
        !IsReady || string.IsNullOrEmpty(configs!.Json) ? RemoteConfigStatus.Defaults
        : Game.Current.Devices.Machine.IsOnline ? RemoteConfigStatus.Remotes
        : RemoteConfigStatus.Cached;

    IEnumerator WaitForRemotes()
    {
        yield return null;
        yield return PlinthCoroutinesUtility.WaitWhile(settings.TimeOut, () => IsReady);
        _wait = null;
        CompleteFetch(ErrorType.Timeout, "Remotes were not ready within timeout");
    }

    /// <summary>Ends the wait: successfully if the values are there, otherwise with the given error.</summary>
    void CompleteFetch(ErrorType otherwise, string why)
    {
        _wait?.Stop();
        if (IsReady) NotifyFetchCompleted();
        else NotifyFetchFailed(otherwise, why);
    }
}
