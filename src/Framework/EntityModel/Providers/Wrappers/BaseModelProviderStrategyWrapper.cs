namespace Spindrift.Framework;

/// <summary>Where the data of each class is, for one request: a JSON node or a table.</summary>
public sealed class DataPointers : Dictionary<Type, object>;

/// <summary>Has arrays with a strategy for each class, in the same order. They must be complete before the first request.</summary>
public abstract class BaseModelProviderStrategyWrapper : AbstractModelProviderStrategyWrapper
{
    public Type[] startModelTypes = [];
    public AbstractModelProviderStrategy[] startProviderStrategies = [];

    public override Type[] ModelTypes => startModelTypes;

    Dictionary<Type, AbstractModelProviderStrategy> Strategies =>
        field ??= ByType(startProviderStrategies, nameof(startProviderStrategies));

    public override AbstractModelProviderStrategy? GetStrategyForType(Type type) => Strategies.GetValueOrDefault(type);

    public override void beginLoadModels(TypesAndFilters modelTypesAndFilters, object data) =>
        Game.Current.MainThread.Work(() => Failure.Caught(() => beginPreProcessData(data)), read =>
        {
            if (read is null || Failure.Caught(() => getDataPointers(read, modelTypesAndFilters.Keys)) is not { } pointers)
            {
                OnModelsLoaded(null);
                return;
            }
            var queue = new BaseModelLoadingQueue(modelTypesAndFilters, Strategies, pointers);
            queue.modelsLoadingCompleteEventHandler += (_, models) => OnModelsLoaded(models);
            queue.beginLoadModels();
        });

    public override void beginPrepareModels(ModelsByType models) => BeginPreparing(models, isDeletion: false, OnModelsPrepared);

    public override void beginPrepareDeletion(ModelsByType models) => BeginPreparing(models, isDeletion: true, OnDeletionPrepared);

    /// <summary>Prepares the loaded data on a background thread.</summary>
    protected abstract object? beginPreProcessData(object data);

    protected abstract DataPointers? getDataPointers(object data, IEnumerable<Type> modelTypes);

    protected abstract DataPointers? getEmptyDataPointers(IEnumerable<Type> modelTypes);

    /// <summary>Returns the data for the driver to store.</summary>
    protected abstract object? postProcessData(ModelsByType preparedModels, DataPointers dataPointers);

    /// <summary>Maps items by class. If a class occurs twice, its first position counts.</summary>
    protected Dictionary<Type, T> ByType<T>(T[] items, string name)
    {
        if (items.Length != startModelTypes.Length) Log.Warning($"startModelTypeNames.Length != {name}.Length!");
        var byType = new Dictionary<Type, T>();
        foreach (var (type, item) in startModelTypes.Zip(items)) byType.TryAdd(type, item);
        return byType;
    }

    /// <summary>Finds the data of each class. Classes without any are left out.</summary>
    protected static DataPointers PointersOf(IEnumerable<Type> modelTypes, Func<Type, object?> place)
    {
        var pointers = new DataPointers();
        foreach (var type in modelTypes)
            if (place(type) is { } pointer) pointers[type] = pointer;
        return pointers;
    }

    void BeginPreparing(ModelsByType models, bool isDeletion, Action<object?> end)
    {
        if (getEmptyDataPointers(models.Keys) is not { } pointers)
        {
            end(null);
            return;
        }
        var queue = new BaseModelPreparingQueue(models, Strategies, pointers, isDeletion);
        queue.modelsPreparingCompleteEventHandler += (_, prepared, _) =>
            end(prepared is null ? null : Failure.Caught(() => postProcessData(prepared, pointers)));
        queue.beginPrepareModels();
    }
}
