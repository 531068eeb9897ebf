namespace Spindrift.PublisherSdk;

/// <summary>
/// Values that the publisher sets remotely. Its module does not wait for the fetch; until that ends the defaults count. The game's
/// parameters have an interface of the same name, which reads the same values. Use it on the main thread.
/// </summary>
public interface IRemoteConfig : IValuesGetter
{
    event Action? ServiceInitialized, FullyInitialized;

    event Action<RemoteConfigError>? Error;

    /// <summary>Raised at the end of each fetch and at each live update, even if the status is the same as before.</summary>
    event Action<RemoteConfigStatus>? StatusChanged;

    /// <summary>Whether the first fetch has begun.</summary>
    bool IsServiceInitialized { get; }

    /// <summary>Whether the first fetch has ended, successfully or not.</summary>
    bool IsFullyInitialized { get; }

    RemoteConfigStatus Status { get; }

    RemotesCache Cache { get; }

    void Initialize();

    IRemoteConfig StopFetch();

    /// <summary>Freezes values and status until <see cref="CheckForUpdates"/>.</summary>
    IRemoteConfig LockStatus();

    IRemoteConfig UpdateCache();

    void CheckForUpdates();

    void LogAllKeyValues();

    /// <summary>Calls back when the first fetch has ended; at once if it already has.</summary>
    void InvokeOnFullyInitialized(Action<RemoteConfigStatus>? callback);

    void InvokeOnFullyInitialized(Action? callback);

    void InvokeOnServiceInitialized(Action? callback);

    /// <summary>
    /// Returns a value of any supported type. Throws an <see cref="InvalidCastException"/> if the type is not supported or there is no
    /// value.
    /// </summary>
    T GetValue<T>(string key);
}
