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

    /// <summary>The models of a class. The list never changes: adding or removing a model replaces it.</summary>
    IReadOnlyList<GEModel> getModels(Type type);

    void resetGEModels();
}

/// <summary>Holds all of the game's data, grouped by model class.</summary>
public abstract class AbstractGEModelManager : IGEModelManager
{
    public abstract event EventHandler<GEModelManagerLoadingEventArgs>? loadingEventHandler;

    /// <summary>Raised when saving has ended, with whether it succeeded.</summary>
    public abstract event Action<bool>? OnModelsSavingComplete;

    public bool IsLoaded { get; protected set; }

    public abstract ModelFactoryProvider? ModelFactoryManager { get; }

    public T? Named<T>(string? name) where T : GEModel => getModelByName(typeof(T), name) as T;

    public IEnumerable<T> All<T>() where T : GEModel => getModels(typeof(T)).OfType<T>();

    public abstract void SetResourceNamesToBonusResourceNames(Dictionary<string, string[]> map);

    /// <summary>Loads the models. If a load is already running, its end answers both calls.</summary>
    public abstract void load();

    public abstract GEModel? getModelById(Type? type, int id);

    public abstract GEModel? getModelByName(Type? type, string? name);

    public abstract IReadOnlyList<GEModel> getModels(Type type);

    public abstract IReadOnlyDictionary<Type, IReadOnlyList<GEModel>> getModels();

    /// <summary>
    /// Adds models, replacing those with the same id. With <paramref name="replace"/>, all others of the class are removed.
    /// </summary>
    public abstract void AddOrUpdateModels(Type type, IList newModels, bool replace);

    /// <summary>Adds models, replacing those with the same name.</summary>
    public abstract void AddOrUpdateModelsByName(Type type, IList newModels);

    /// <summary>Removes all models, and cancels a load in progress.</summary>
    public abstract void resetGEModels();

    /// <summary>Resolves the ids and names by which models refer to each other. Call it after every merge.</summary>
    public abstract void LinkModels();

    /// <summary>Deletes removed models from storage, then writes new and changed ones.</summary>
    public abstract void SaveModels();

    public abstract void SaveModels(Type type, IList models);

    /// <summary>Prevents other threads from merging and linking. Reading needs no lock.</summary>
    public abstract void LockModels();

    public abstract void UnlockModels();

    /// <summary>Creates a model with the factory of its class, then adds and saves it. Null if it cannot be created.</summary>
    public abstract GEModel? CreateModel(Type type, object?[] args);
}
