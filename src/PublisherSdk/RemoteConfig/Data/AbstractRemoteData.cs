namespace Spindrift.PublisherSdk;

/// <summary>Fields that follow remote keys. There is one of each class, to be had from the locator.</summary>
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
    /// <summary>It keeps what the first fetch has brought for the rest of the launch.</summary>
    bool IsPermanent { get; }

    /// <summary>Names each field with its key.</summary>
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

    /// <summary>For a text, a number, a truth or an enumeration. A failure is logged, and leaves the field as it was.</summary>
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
