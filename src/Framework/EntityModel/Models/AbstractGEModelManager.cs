namespace Spindrift.Framework;

public enum LoadingState
{
    inProgress = 0,
    complete = 1,
    failed = 2,
}

public sealed class GEModelManagerLoadingEventArgs : EventArgs
{
    public LoadingState state;
    public float progress;
    public string? lastErrorMsg;
}

public interface IGEModelManager
{
    void load();

    GEModel? getModelById(Type? type, int id);

    GEModel? getModelByName(Type? type, string? name);

    /// <summary>Never changed afterwards: whoever adds or removes a model puts a new list in its place.</summary>
    IReadOnlyList<GEModel> getModels(Type type);

    void resetGEModels();
}

/// <summary>Holds all of the game's data, by the class of the models.</summary>
public abstract class AbstractGEModelManager : IGEModelManager
{
    public abstract event EventHandler<GEModelManagerLoadingEventArgs>? loadingEventHandler;

    /// <summary>With whether it worked.</summary>
    public abstract event Action<bool>? OnModelsSavingComplete;

    public bool IsLoaded { get; protected set; }

    public abstract ModelFactoryProvider? ModelFactoryManager { get; }

    public T? Named<T>(string? name) where T : GEModel => getModelByName(typeof(T), name) as T;

    public IEnumerable<T> All<T>() where T : GEModel => getModels(typeof(T)).OfType<T>();

    public abstract void SetResourceNamesToBonusResourceNames(Dictionary<string, string[]> map);

    /// <summary>While a load runs, that one's end answers for both.</summary>
    public abstract void load();

    public abstract GEModel? getModelById(Type? type, int id);

    public abstract GEModel? getModelByName(Type? type, string? name);

    public abstract IReadOnlyList<GEModel> getModels(Type type);

    public abstract IReadOnlyDictionary<Type, IReadOnlyList<GEModel>> getModels();

    /// <summary>Each takes the place of the one with its id. With <paramref name="replace"/> all others of the class are removed.</summary>
    public abstract void AddOrUpdateModels(Type type, IList newModels, bool replace);

    /// <summary>Each takes the place of the one with its name.</summary>
    public abstract void AddOrUpdateModelsByName(Type type, IList newModels);

    /// <summary>Forgets all models, and a load that is under way.</summary>
    public abstract void resetGEModels();

    /// <summary>Turns the ids and names by which models mean each other into references. Due after every merge.</summary>
    public abstract void LinkModels();

    /// <summary>Deletes what was removed, then writes what is new or changed.</summary>
    public abstract void SaveModels();

    public abstract void SaveModels(Type type, IList models);

    /// <summary>Keeps other threads from merging and linking. Reading needs no lock.</summary>
    public abstract void LockModels();

    public abstract void UnlockModels();

    /// <summary>Makes a model through the factory of its class, files it and saves it. Null when it cannot be made.</summary>
    public abstract GEModel? CreateModel(Type type, object?[] args);
}
