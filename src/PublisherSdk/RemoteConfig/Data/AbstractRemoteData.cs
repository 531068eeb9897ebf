namespace Spindrift.PublisherSdk;

/// <summary>Base of a class whose fields are read from remote keys. Each class has one instance, which the locator provides.</summary>
public abstract class AbstractRemoteData<T> : IRemoteConfigData where T : AbstractRemoteData<T>
{
    public event Action<T>? Updated;

    public virtual bool IsPermanent => true;

    public abstract void Fill(RemoteFields remote);

    public void UpdateNotify() => Events.Tell(Updated, (T)this);

    public void RegisterInstance()
    {
        Orbisk.ServiceLocator.Bind<T>().FromInstance((T)this);
        Orbisk.Logger.LogInfo(static () => "Bind " + typeof(T).Name);
    }
}

public interface IRemoteConfigData
{
    /// <summary>Whether the values of the first fetch stay for the rest of the launch.</summary>
    bool IsPermanent { get; }

    /// <summary>Reads each field from its key.</summary>
    void Fill(RemoteFields remote);

    void UpdateNotify();

    void RegisterInstance();
}

public sealed class RemoteFields
{
    readonly OrbiskRemoteConfig _remote;
    readonly IRemoteConfigData _owner;
    readonly bool _keepsUnknown;

    internal RemoteFields(OrbiskRemoteConfig remote, IRemoteConfigData owner, bool keepsUnknown) =>
        (_remote, _owner, _keepsUnknown) = (remote, owner, keepsUnknown);

    /// <summary>Reads a text, number, bool or enum value. On failure it logs and leaves the field unchanged.</summary>
    public void Read<T>(string key, ref T? field)
    {
        if (_keepsUnknown && !_remote.Cache.KeyValues.ContainsKey(key)) return;
        try
        {
            field = _remote.Get(key, typeof(T)) is T value ? value : default;
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            Orbisk.Logger.LogError($"Error during {_owner.GetType()} update  on field {key}: {e}");
        }
    }
}
