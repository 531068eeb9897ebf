namespace Spindrift.PublisherSdk;

/// <summary>
/// Base of a remote config back end. Its status changes before it reports the end of a fetch, so the cache is fresh by then.
/// </summary>
abstract class AbstractRemoteConfigService : IValuesGetter
{
    protected const string CancelledText = "Fetch was manually cancelled";

    public event Action<RemoteConfigStatus>? StatusChanged;

    public event Action? Fetched, ValuesUpdated;

    public event Action<RemoteConfigError>? FetchError;

    /// <summary>The service's name in the analytics.</summary>
    public abstract string ServiceName { get; }

    /// <summary>The prefix of the service's lines in the log.</summary>
    public abstract string RemoteConfigLabel { get; }

    public RemoteConfigStatus Status
    {
        get;
        private set
        {
            var old = field;
            Orbisk.Logger.LogInfo(() => $"{RemoteConfigLabel} new remote service status: {value}, old: {old}");
            Events.Tell(StatusChanged, field = value);
        }
    }

    public abstract void Initialize(IReadOnlyDictionary<string, ConfigValue> defaults);

    /// <summary>Starts a fetch. It ends in a later frame, with exactly one of <see cref="Fetched"/> and <see cref="FetchError"/>.</summary>
    public abstract void Fetch();

    public abstract void CancelFetch();

    public abstract IReadOnlyList<ABTest> FindAbTests(IRemoteConfig remote);

    public abstract IReadOnlyDictionary<string, ConfigValue> GetAllKeyValues();

    public abstract bool GetBool(string key);

    public abstract string? GetString(string key);

    public abstract int GetInt(string key);

    public abstract long GetLong(string key);

    public abstract float GetFloat(string key);

    public abstract double GetDouble(string key);

    public abstract byte[] GetBytes(string key);

    public T GetEnum<T>(string key) where T : struct, Enum => new ConfigValue(GetString(key)).GetEnum<T>();

    public virtual object? GetEnum(string key, Type type) => new ConfigValue(GetString(key)).GetEnum(type);

    protected abstract RemoteConfigStatus GetActualStatus();

    protected void NotifyFetchCompleted()
    {
        Status = GetActualStatus();
        Events.Tell(Fetched);
    }

    protected void NotifyFetchFailed(ErrorType errorType, string error)
    {
        Status = GetActualStatus();
        Events.Tell(FetchError, new RemoteConfigError(errorType, error));
    }

    /// <summary>Reports that new values arrived while the game runs, and are in effect.</summary>
    protected void NotifyValuesUpdated()
    {
        Status = RemoteConfigStatus.Remotes;
        Events.Tell(ValuesUpdated);
        Orbisk.Logger.LogInfo(() => $"{RemoteConfigLabel}Remote updated values: {JsonUtility.Serialize(GetAllKeyValues())}");
    }
}
