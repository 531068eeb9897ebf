namespace Spindrift.PublisherSdk;

/// <summary>The values in use. While locked it keeps them, whatever is fetched.</summary>
public sealed class RemotesCache
{
    public RemoteConfigStatus Status { get; private set; }

    public bool IsLocked { get; private set; }

    public IReadOnlyDictionary<string, ConfigValue> KeyValues { get; private set; } = new Dictionary<string, ConfigValue>();

    public void SaveCache(RemoteConfigStatus status, IReadOnlyDictionary<string, ConfigValue> data)
    {
        if (!IsLocked) (Status, KeyValues) = (status, data);
    }

    public void SetLock(bool flag) => IsLocked = flag;
}
