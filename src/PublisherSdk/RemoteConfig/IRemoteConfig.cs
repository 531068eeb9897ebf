namespace Spindrift.PublisherSdk;

/// <summary>Values that the publisher sets from afar.</summary>
public interface IRemoteConfig
{
    void InvokeOnFullyInitialized(Action<RemoteConfigStatus> action);

    bool GetBool(string key);

    int GetInt(string key);

    string GetString(string key);
}

public enum RemoteConfigStatus
{
    NotInitialized = 0,
    Defaults = 1,
    Remotes = 2,
    Cached = 3,
}
