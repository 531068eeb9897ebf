namespace Spindrift.Framework;

/// <summary>A client of the game server.</summary>
public interface IServerApi;

public interface IServerApiManager
{
    string HostUrl { get; }

    /// <summary>The first client that can stand for the type. One that is required and missing is warned of.</summary>
    IServerApi? GetServerApi(Type type, bool required);
}

/// <summary>The clients of the game server, by their type. An offline build has no manager.</summary>
public class BaseServerApiManager(string hostUrl) : IServerApiManager
{
    readonly OrderedDictionary<Type, IServerApi> _serverApis = [];

    public virtual string HostUrl => hostUrl;

    /// <summary>A client of the running game; null, without a word, in an offline build.</summary>
    public static T? Find<T>() where T : class, IServerApi => D.I<IServerApiManager>()?.GetServerApi(typeof(T), required: true) as T;

    /// <summary>Throws for a second one of the same class.</summary>
    public void RegistrateServerApi(IServerApi serverApi) => _serverApis.Add(serverApi.GetType(), serverApi);

    public virtual IServerApi? GetServerApi(Type type, bool required)
    {
        var found = _serverApis.Values.FirstOrDefault(type.IsInstanceOfType);
        if (found is null && required) Log.Warning($"can not find {type.Name} server api");
        return found;
    }
}
