using SavingResult = Spindrift.Framework.ModelProviderStorageDriver_SavingDataEventArgs.SavingResult;

namespace Spindrift.Framework;

public sealed class ModelProviderStorageDriver_LoadingDataEventArgs(object? data) : EventArgs
{
    /// <summary>A text, a JSON node or an open database; null if loading failed.</summary>
    public readonly object? data = data;
}

public sealed class ModelProviderStorageDriver_SavingDataEventArgs(SavingResult result) : EventArgs
{
    /// <summary>Result of saving. Its numbers are the reverse of those used by providers.</summary>
    public enum SavingResult
    {
        fail = 0,
        success = 1,
    }

    public readonly SavingResult result = result;
}

public sealed class ModelProviderStorageDriver_ClearEventArgs(string? errorMsg) : EventArgs
{
    public readonly string? errorMsg = errorMsg;

    public bool error => errorMsg != null;
}

public interface IModelProviderStorageDriver
{
    event EventHandler<ModelProviderStorageDriver_LoadingDataEventArgs>? dataLoadingEventHandler;

    event EventHandler<ModelProviderStorageDriver_SavingDataEventArgs>? dataSavingEventHandler;

    event EventHandler<ModelProviderStorageDriver_ClearEventArgs>? clearStorageEventHandler;

    void beginLoadData(object? arg);

    void beginSaveData(object data);

    void clearStorage();
}

/// <summary>
/// Loads and stores the data of one provider, without knowing models. Each request ends with one of the three "On" methods, on the main
/// thread.
/// </summary>
public abstract class AbstractModelProviderStorageDriver : IModelProviderStorageDriver
{
    Action<object?>? _loaded;
    Action<bool>? _saved;

    public event EventHandler<ModelProviderStorageDriver_LoadingDataEventArgs>? dataLoadingEventHandler;

    public event EventHandler<ModelProviderStorageDriver_SavingDataEventArgs>? dataSavingEventHandler;

    public event EventHandler<ModelProviderStorageDriver_ClearEventArgs>? clearStorageEventHandler;

    public abstract void beginLoadData(object? arg);

    public abstract void beginSaveData(object data);

    public virtual void clearStorage() => throw new NotSupportedException($"{GetType().Name} cannot be cleared");

    /// <summary>Sets the file. Must be called once, before anything else.</summary>
    public virtual void init(string fileName, int fileVersion, bool shouldUpdate) =>
        throw new NotSupportedException($"{GetType().Name} has no file");

    /// <summary>Loads data for the provider, which makes only one request at a time.</summary>
    internal void Load(object? arg, Action<object?> loaded)
    {
        _loaded = loaded;
        beginLoadData(arg);
    }

    internal void Save(object data, Action<bool> saved)
    {
        _saved = saved;
        beginSaveData(data);
    }

    protected void OnDataLoaded(object? data)
    {
        Events.Each(dataLoadingEventHandler, listener => listener(this, new(data)));
        Events.Tell(Interlocked.Exchange(ref _loaded, null), data);
    }

    protected void OnDataSaved(bool isSuccess)
    {
        Events.Each(dataSavingEventHandler, listener => listener(this, new(isSuccess ? SavingResult.success : SavingResult.fail)));
        Events.Tell(Interlocked.Exchange(ref _saved, null), isSuccess);
    }

    protected void OnStorageCleared(string? errorMsg) => Events.Each(clearStorageEventHandler, listener => listener(this, new(errorMsg)));
}
