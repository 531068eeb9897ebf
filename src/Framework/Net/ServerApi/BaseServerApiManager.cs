namespace Spindrift.Framework;

/// <summary>A client for one part of the game server.</summary>
public interface IServerApi;

public interface IServerApiManager
{
    string HostUrl { get; }

    /// <summary>Returns the first client of the given type. Logs a warning if it is required but missing.</summary>
    IServerApi? GetServerApi(Type type, bool required);
}

/// <summary>Holds the clients of the game server by type. An offline build has no manager.</summary>
public class BaseServerApiManager(string hostUrl) : IServerApiManager
{
    readonly OrderedDictionary<Type, IServerApi> _serverApis = [];

    public virtual string HostUrl => hostUrl;

    /// <summary>Returns a client; null, without a warning, in an offline build.</summary>
    public static T? Find<T>() where T : class, IServerApi => D.I<IServerApiManager>()?.GetServerApi(typeof(T), required: true) as T;

    /// <summary>Adds a client. Throws if there is already one of the same class.</summary>
    public void RegistrateServerApi(IServerApi serverApi) => _serverApis.Add(serverApi.GetType(), serverApi);

    public virtual IServerApi? GetServerApi(Type type, bool required)
    {
        var found = _serverApis.Values.FirstOrDefault(type.IsInstanceOfType);
        if (found is null && required) Log.Warning($"can not find {type.Name} server api");
        return found;
    }
}
