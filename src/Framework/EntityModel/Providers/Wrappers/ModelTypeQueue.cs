/*
 * Works through the classes of a load or save request one at a time and collects a list for each.
 * A subclass's begin method calls Begin; Next then hands a class with both a strategy and a
 * pointer to Run, and any other to Missing. The list goes to Take, which stores it and calls Next
 * again, until End reports the full dictionary, or null after the first failure. Loading and
 * preparing differ in the strategy methods they call and in what a missing class means.
 */
namespace Spindrift.Framework;

/// <summary>Runs the strategies of one request, class by class, until one fails. Use each instance once.</summary>
public abstract class ModelTypeQueue(
    IEnumerable<Type> types, IReadOnlyDictionary<Type, AbstractModelProviderStrategy> strategies, DataPointers dataPointers)
{
    readonly Queue<Type> _waiting = new(types);
    /// <summary>
    /// Null until Begin, which takes any other value as a sign that this instance has been used
    /// already.
    /// </summary>
    ModelsByType? _results;

    protected DataPointers Pointers => dataPointers;

    /// <summary>Processes one class, and calls back once, now or later; with null on failure.</summary>
    protected abstract void Run(Type type, AbstractModelProviderStrategy strategy, object pointer, Action<IList?> done);

    /// <summary>The result for a class without a strategy or without data.</summary>
    protected abstract IList? Missing(Type type);

    protected abstract void End(ModelsByType? results);

    protected void Begin()
    {
        if (_results != null)
        {
            End(null);
            return;
        }
        _results = [];
        Next();
    }

    void Next()
    {
        // A request without classes ends here at once, with an empty dictionary rather than null.
        if (!_waiting.TryDequeue(out var type)) End(_results);
        else if (strategies.TryGetValue(type, out var strategy) && dataPointers.TryGetValue(type, out var pointer))
            Run(type, strategy, pointer, Take);
        else Take(Missing(type));

        // Run may call this before it returns, so strategies that answer immediately nest one
        // class inside another on the stack.
        void Take(IList? result)
        {
            if (result is null)
            {
                // Classes still waiting are not processed, and lists already gathered are not
                // passed on.
                End(null);
                return;
            }
            _results![type!] = result;
            Next();
        }
    }
}

public interface IModelLoadingQueue
{
    event Action<IModelLoadingQueue, ModelsByType?>? modelsLoadingCompleteEventHandler;

    void beginLoadModels();
}

/// <summary>Loads models. A class that is missing in the data gives an empty list.</summary>
public sealed class BaseModelLoadingQueue(
    TypesAndFilters modelFilters, IReadOnlyDictionary<Type, AbstractModelProviderStrategy> strategies, DataPointers dataPointers)
    : ModelTypeQueue(modelFilters.Keys, strategies, dataPointers), IModelLoadingQueue
{
    public event Action<IModelLoadingQueue, ModelsByType?>? modelsLoadingCompleteEventHandler;

    public void beginLoadModels() => Begin();

    protected override void Run(Type type, AbstractModelProviderStrategy strategy, object pointer, Action<IList?> done)
    {
        if (strategy is not IAsyncAbstractModelProviderStrategy later)
        {
            // Only the strategy's call is inside Failure.Caught; done runs after it, so the
            // following classes are not covered by it.
            done(Failure.Caught(() => strategy.LoadModels(type, pointer, modelFilters[type])));
            return;
        }
        // Subscribing comes first because the strategy may answer before beginLoadModels returns.
        later.modelsLoadingCompleteEventHandler += Hear;
        later.beginLoadModels(type, pointer, modelFilters[type]);

        void Hear(IAsyncAbstractModelProviderStrategy sender, IList? models)
        {
            // This must precede done, which can start the next class on the same strategy object;
            // a handler still attached would take that answer as its own.
            sender.modelsLoadingCompleteEventHandler -= Hear;
            done(models);
        }
    }

    protected override IList Missing(Type type)
    {
        DebugConsole.Log("Unable to find dataPointer / strategy for type " + type.FullName);
        // An empty list counts as success, so the queue goes on; null would end the request.
        return new List<object>();
    }

    protected override void End(ModelsByType? results) => Events.Tell(modelsLoadingCompleteEventHandler, this, results);
}

/// <summary>Prepares models for saving. A class without a place in the data fails the whole request.</summary>
public sealed class BaseModelPreparingQueue(
    ModelsByType models, IReadOnlyDictionary<Type, AbstractModelProviderStrategy> strategies, DataPointers dataPointers,
    bool isDeletion) : ModelTypeQueue(models.Keys, strategies, dataPointers)
{
    public event Action<BaseModelPreparingQueue, ModelsByType?, DataPointers>? modelsPreparingCompleteEventHandler;

    public void beginPrepareModels() => Begin();

    protected override void Run(Type type, AbstractModelProviderStrategy strategy, object pointer, Action<IList?> done)
    {
        if (strategy is not IAsyncAbstractModelProviderStrategy later)
        {
            done(Failure.Caught(() => strategy.PrepareModels(type, models[type], pointer, isDeletion)));
            return;
        }
        later.modelsPreparingCompleteEventHandler += Hear;
        later.beginPrepareModels(type, models[type], pointer, isDeletion);

        void Hear(IAsyncAbstractModelProviderStrategy sender, IList? prepared)
        {
            sender.modelsPreparingCompleteEventHandler -= Hear;
            done(prepared);
        }
    }

    protected override IList? Missing(Type type) => Failure.Error<IList>("No strategy, check GEM config");

    protected override void End(ModelsByType? results) =>
        Events.Each(modelsPreparingCompleteEventHandler, listener => listener(this, results, Pointers));
}
