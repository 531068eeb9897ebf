using System.Text;

namespace Spindrift.PublisherSdk;

/// <summary>Answers from its cache, asks the back end for missing values, and notifies all others when the values change.</summary>
sealed class OrbiskRemoteConfig(AbstractRemoteConfigService service, RemoteConfigDefaults defaults, IRemoteConfigData[] data)
    : IRemoteConfig
{
    /// <summary>Longest piece of a log line; some systems cut lines at about a thousand characters.</summary>
    const int LongestPart = 990;

    bool _isFirstUpdate = true;

    public event Action? ServiceInitialized, FullyInitialized;

    public event Action<RemoteConfigError>? Error;

    public event Action<RemoteConfigStatus>? StatusChanged;

    public bool IsServiceInitialized { get; private set; }

    public bool IsFullyInitialized { get; private set; }

    public RemoteConfigStatus Status => Cache.Status;

    public RemotesCache Cache { get; } = new();

    static IRemoteConfigAnalyticsService? Analytics => Orbisk.ServiceLocator.Resolve<IRemoteConfigAnalyticsService>();

    string Label => service.RemoteConfigLabel;

    public void Initialize()
    {
        Cache.SaveCache(RemoteConfigStatus.Defaults, defaults.GetDefaults());
        Orbisk.Logger.LogInfo(() => $"{Label} RemoteConfig service is {service.GetType().Name}");
        service.StatusChanged += OnStatusChanged;
        service.ValuesUpdated += () => Analytics?.SendRemotesUpdate(service.ServiceName, Texts());
        service.FetchError += OnFetchError;
        service.Fetched += () => Analytics?.SendRemotesResponse(service.ServiceName, Texts());
        service.Initialize(defaults.GetDefaults());
        Analytics?.SendRemotesRequested(service.ServiceName);
        Refill(permanentToo: true);
        Fetch();
        IsServiceInitialized = true;
        Events.Tell(ServiceInitialized);
    }

    public IRemoteConfig StopFetch()
    {
        service.CancelFetch();
        return this;
    }

    public IRemoteConfig LockStatus()
    {
        Cache.SetLock(true);
        return this;
    }

    public IRemoteConfig UpdateCache()
    {
        Cache.SaveCache(service.Status, service.GetAllKeyValues());
        RemoteConfigSettingsApplierRunner.ApplyAll();
        Refill(permanentToo: _isFirstUpdate);
        _isFirstUpdate = false;
        return this;
    }

    public void CheckForUpdates()
    {
        Analytics?.SendRemotesRequested(service.ServiceName);
        Cache.SetLock(false);
        Fetch();
    }

    public void LogAllKeyValues()
    {
        if (Orbisk.Logger.LogLevel != LogLevel.Info) return;
        var header = $"{Label} Current values for {Status} status:";
        var (text, part) = (new StringBuilder(header), 1);
        foreach (var (key, value) in Cache.KeyValues)
        {
            if (text.Append('\n').Length + value.StringValue.Length > LongestPart)
            {
                Orbisk.Logger.LogInfo(text + "\n...");
                text.Clear().Append($"... {header} part {++part}\n");
            }
            text.Append(key).Append(": ").Append(value.StringValue);
        }
        Orbisk.Logger.LogInfo(text.ToString());
    }

    public void InvokeOnFullyInitialized(Action<RemoteConfigStatus>? callback) => InvokeOnFullyInitialized(() => callback?.Invoke(Status));

    public void InvokeOnFullyInitialized(Action? callback)
    {
        if (IsFullyInitialized) callback?.Invoke();
        else FullyInitialized += callback;
    }

    public void InvokeOnServiceInitialized(Action? callback)
    {
        if (IsServiceInitialized) callback?.Invoke();
        else ServiceInitialized += callback;
    }

    public IReadOnlyDictionary<string, ConfigValue> GetAllKeyValues() => Cache.KeyValues;

    public bool GetBool(string key) => Known(key, warnsAs: "bool")?.BoolValue ?? service.GetBool(key);

    public string? GetString(string key) => Known(key)?.StringValue ?? service.GetString(key);

    public int GetInt(string key) => Known(key)?.IntValue ?? service.GetInt(key);

    public long GetLong(string key) => Known(key)?.LongValue ?? service.GetLong(key);

    public float GetFloat(string key) => Known(key, warnsAs: "float")?.FloatValue ?? service.GetFloat(key);

    public double GetDouble(string key) => Known(key)?.DoubleValue ?? service.GetDouble(key);

    public byte[] GetBytes(string key) => Known(key)?.BytesValue ?? service.GetBytes(key);

    public T GetEnum<T>(string key) where T : struct, Enum => Known(key)?.GetEnum<T>() ?? service.GetEnum<T>(key);

    public object? GetEnum(string key, Type type) => Known(key) is { } value ? value.GetEnum(type) : service.GetEnum(key, type);

    public T GetValue<T>(string key) => Get(key, typeof(T)) is T value
        ? value
        : throw new InvalidCastException(
            $"{Label} Couldn't find Value for type {typeof(T).Name} with key {key}. "
            + "Please use supported types listed in OrbiskSdk documentation.");

    /// <summary>Reads a value with the getter of its type; null if there is none.</summary>
    internal object? Get(string key, Type type) =>
        type.IsEnum ? GetEnum(key, type)
        : type == typeof(string) ? GetString(key)
        : type == typeof(int) ? GetInt(key)
        : type == typeof(bool) ? GetBool(key)
        : type == typeof(float) ? GetFloat(key)
        : type == typeof(double) ? GetDouble(key)
        : type == typeof(long) ? GetLong(key)
        : type == typeof(byte[]) ? GetBytes(key)
        : null;

    /// <summary>Before the first fetch: fills the data from the defaults. Fields without a default keep their values.</summary>
    internal void FillFromDefaults()
    {
        Cache.SaveCache(RemoteConfigStatus.NotInitialized, defaults.GetDefaults());
        foreach (var each in data) each.Fill(new RemoteFields(this, each, keepsUnknown: true));
    }

    ConfigValue? Known(string key, string? warnsAs = null)
    {
        if (!Cache.KeyValues.TryGetValue(key, out var value) && warnsAs != null)
            Orbisk.Logger.LogWarning($"{key}  was not in {warnsAs} type using direct from service");
        return value;
    }

    void Fetch()
    {
        try
        {
            service.Fetch();
        }
        catch (Exception e)
        {
            Orbisk.Logger.LogError($"{Label} Fetch failed: {e}");
        }
    }

    void Refill(bool permanentToo)
    {
        foreach (var each in data)
        {
            if (each.IsPermanent && !permanentToo) continue;
            each.Fill(new RemoteFields(this, each, keepsUnknown: false));
            each.UpdateNotify();
        }
    }

    void OnStatusChanged(RemoteConfigStatus status)
    {
        Orbisk.Logger.LogInfo(() => $"{Label} React to new Remote service status {status}");
        UpdateCache();
        LogAllKeyValues();
        IsFullyInitialized = true;
        Events.Tell(Interlocked.Exchange(ref FullyInitialized, null));
        Events.Tell(StatusChanged, status);
    }

    void OnFetchError(RemoteConfigError error)
    {
        Events.Tell(Error, error);
        Analytics?.SendRemotesResponseError(service.ServiceName, error.Log);
    }

    Dictionary<string, string> Texts() =>
        service.GetAllKeyValues().ToDictionary(static pair => pair.Key, static pair => pair.Value.StringValue);
}
