/*
 * Passes a provider's request to the strategies and the result back. Load, Prepare and
 * PrepareDeletion store the caller's callback and start the matching abstract "begin" method. The
 * subclass reports through the matching "On" method, which tells the event's listeners first and
 * then runs the callback.
 */
namespace Spindrift.Framework;

public sealed class ModelProviderStrategyWrapper_ModelsLoadingEventArgs(ModelsByType? models) : EventArgs
{
    public readonly ModelsByType? models = models;
}

public sealed class ModelProviderStrategyWrapper_ModelsSavingingEventArgs(object? preparedModels) : EventArgs
{
    public readonly object? preparedModels = preparedModels;
}

public sealed class ModelsDeletion(object? preparedModels)
{
    public readonly object? preparedModels = preparedModels;
}

/// <summary>
/// Knows where each model class is in the stored data, and which strategy reads it. It serves one provider, and one request at a time; each
/// ends with one of the three "On" methods, where null means failure.
/// </summary>
public abstract class AbstractModelProviderStrategyWrapper
{
    Action<ModelsByType?>? _loaded;
    /// <summary>
    /// Shared by saving and deletion, so the two must not overlap: the later one would replace the
    /// callback of the earlier, which would then never be told.
    /// </summary>
    Action<object?>? _prepared;

    public event EventHandler<ModelProviderStrategyWrapper_ModelsLoadingEventArgs>? modelLoadingEventHandler;

    public event EventHandler<ModelProviderStrategyWrapper_ModelsSavingingEventArgs>? modelPreparingEventHandler;

    public event Action<ModelsDeletion>? OnModelsDeletionPrepared;

    public abstract Type[] ModelTypes { get; }

    public abstract AbstractModelProviderStrategy? GetStrategyForType(Type type);

    public abstract void beginLoadModels(TypesAndFilters modelTypesAndFilters, object data);

    public abstract void beginPrepareModels(ModelsByType models);

    public abstract void beginPrepareDeletion(ModelsByType models);

    internal void Load(TypesAndFilters types, object data, Action<ModelsByType?> loaded)
    {
        // Stored before the work begins, because a subclass may report its result within that
        // call.
        _loaded = loaded;
        beginLoadModels(types, data);
    }

    internal void Prepare(ModelsByType models, Action<object?> prepared)
    {
        _prepared = prepared;
        beginPrepareModels(models);
    }

    internal void PrepareDeletion(ModelsByType models, Action<object?> prepared)
    {
        _prepared = prepared;
        beginPrepareDeletion(models);
    }

    protected void OnModelsLoaded(ModelsByType? models)
    {
        Events.Each(modelLoadingEventHandler, listener => listener(this, new(models)));
        // The field is emptied before the callback runs. The callback can therefore start the next
        // request, whose own callback stays in place, and a repeated report finds null and calls
        // nobody.
        Interlocked.Exchange(ref _loaded, null)?.Invoke(models);
    }

    protected void OnModelsPrepared(object? preparedModels)
    {
        Events.Each(modelPreparingEventHandler, listener => listener(this, new(preparedModels)));
        Interlocked.Exchange(ref _prepared, null)?.Invoke(preparedModels);
    }

    /// <summary>
    /// Ends a deletion through the same callback field as a save; only the event differs.
    /// </summary>
    protected void OnDeletionPrepared(object? preparedModels)
    {
        Events.Tell(OnModelsDeletionPrepared, new ModelsDeletion(preparedModels));
        Interlocked.Exchange(ref _prepared, null)?.Invoke(preparedModels);
    }
}
