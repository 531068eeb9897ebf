namespace Spindrift.PublisherSdk;

/// <summary>
/// What the publisher sets from afar. Its module does not wait for the fetch: until that has ended the defaults count. The game's
/// parameters have a remote config of this name too, which reads the same fetched values. Main thread.
/// </summary>
public interface IRemoteConfig : IValuesGetter
{
    event Action? ServiceInitialized, FullyInitialized;

    event Action<RemoteConfigError>? Error;

    /// <summary>At the end of each fetch and at each live update, also with the same status as before.</summary>
    event Action<RemoteConfigStatus>? StatusChanged;

    /// <summary>The first fetch has begun.</summary>
    bool IsServiceInitialized { get; }

    /// <summary>The first fetch has ended, well or not.</summary>
    bool IsFullyInitialized { get; }

    RemoteConfigStatus Status { get; }

    RemotesCache Cache { get; }

    void Initialize();

    IRemoteConfig StopFetch();

    /// <summary>Values and status stay as they are until <see cref="CheckForUpdates"/>.</summary>
    IRemoteConfig LockStatus();

    IRemoteConfig UpdateCache();

    void CheckForUpdates();

    void LogAllKeyValues();

    /// <summary>At once when it is so already.</summary>
    void InvokeOnFullyInitialized(Action<RemoteConfigStatus>? callback);

    void InvokeOnFullyInitialized(Action? callback);

    void InvokeOnServiceInitialized(Action? callback);

    /// <summary>Throws an <see cref="InvalidCastException"/> for a type without a getter, and where that has no answer.</summary>
    T GetValue<T>(string key);
}
