namespace Spindrift.Framework;

/// <summary>A strategy that answers later, on the main thread; null means failure.</summary>
public interface IAsyncAbstractModelProviderStrategy
{
    event Action<IAsyncAbstractModelProviderStrategy, IList?>? modelsLoadingCompleteEventHandler;

    event Action<IAsyncAbstractModelProviderStrategy, IList?>? modelsPreparingCompleteEventHandler;

    void beginLoadModels(Type modelType, object? inputData, object? filter);

    void beginPrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion);
}

/// <summary>
/// Runs a strategy on a background thread. Its events reach every listener, so it must serve only one provider. Not for player data, which
/// may only be used on the main thread.
/// </summary>
public sealed class AsyncModelProviderStrategyDecorator : AbstractModelProviderStrategy, IAsyncAbstractModelProviderStrategy
{
    public required AbstractModelProviderStrategy decoratedStrategy;

    public event Action<IAsyncAbstractModelProviderStrategy, IList?>? modelsLoadingCompleteEventHandler;

    public event Action<IAsyncAbstractModelProviderStrategy, IList?>? modelsPreparingCompleteEventHandler;

    public override IList? LoadModels(Type modelType, object? inputData, object? arg) =>
        throw new NotSupportedException($"It only works through {nameof(beginLoadModels)}");

    public override IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion) =>
        throw new NotSupportedException($"It only works through {nameof(beginPrepareModels)}");

    public void beginLoadModels(Type modelType, object? inputData, object? filter) => Begin(
        () => decoratedStrategy.LoadModels(modelType, inputData, filter),
        loaded => Events.Tell(modelsLoadingCompleteEventHandler, this, loaded));

    public void beginPrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion) => Begin(
        () => decoratedStrategy.PrepareModels(modelType, models, dataPointer, isDeletion),
        prepared => Events.Tell(modelsPreparingCompleteEventHandler, this, prepared));

    void Begin(Func<IList?> work, Action<IList?> done)
    {
        decoratedStrategy.FindServices();
        Game.Current.MainThread.Work(() => Failure.Caught(work), done);
    }
}
