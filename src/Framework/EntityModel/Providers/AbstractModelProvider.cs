/*
 * Runs load, save and delete requests for a source of models. The Begin methods put a request in
 * the queue, and ProccessRequest makes it current and hands it to the matching Process method. A
 * subclass does the work there and ends it with FinishLoad, FinishSave or FinishDelete, which
 * build the answer from the current request. Finish then informs the caller and the listeners,
 * clears the current request and raises IdleEventHandler. The current request is the shared state
 * on which these steps depend, so a Finish method may be called only while a request of its kind
 * is current.
 */
using DeletingResult = Spindrift.Framework.ModelProvider_ModelsDeletingEventArgs.DeletingResult;
using SavingResult = Spindrift.Framework.ModelProvider_ModelsSavingEventArgs.SavingResult;

namespace Spindrift.Framework;

/// <summary>
/// Answers arrive through events that all listeners share, so a listener has to compare requestId
/// to find its own.
/// </summary>
public interface IModelProvider
{
    event EventHandler<ModelProvider_ModelsLoadingEventArgs>? OnModelsLoadingComplete;

    event EventHandler<ModelProvider_ModelsSavingEventArgs>? OnModelsSavingComplete;

    void BeginLoadModels(TypesAndFilters modelTypesAndFilters, object? requestId);

    void BeginSaveModels(ModelsByType models, object? requestId);
}

/// <summary>
/// A source of models. It handles one request at a time, in order, and ends each exactly once, possibly synchronously. Its events go to all
/// listeners with the request's id; <see cref="Load"/> and similar methods call back the right one. Use it on the main thread.
/// </summary>
public abstract class AbstractModelProvider : IModelProvider, IService
{
    readonly BaseRequestQueue _queue;
    /// <summary>
    /// Set when processing starts and null when idle. IsBusy, the three typed properties and the
    /// Finish methods all depend on it.
    /// </summary>
    IRequest? _current;

    protected AbstractModelProvider() => _queue = new BaseRequestQueue(this);

    public event EventHandler<ModelProvider_ModelsLoadingEventArgs>? OnModelsLoadingComplete;

    public event EventHandler<ModelProvider_ModelsSavingEventArgs>? OnModelsSavingComplete;

    public event EventHandler<ModelProvider_ModelsDeletingEventArgs>? OnModelsDeletingComplete;

    public event Action? IdleEventHandler;

    public bool IsBusy => _current != null;

    public abstract List<Type> SupportedTypes { get; }

    protected ModelProviderLoadingRequest? CurrentLoadingRequest => _current as ModelProviderLoadingRequest;

    protected ModelProviderSavingRequest? CurrentSavingRequest => _current as ModelProviderSavingRequest;

    protected ModelProviderDeletingRequest? CurrentDeletingRequest => _current as ModelProviderDeletingRequest;

    public virtual AbstractModelProviderStrategy? GetStrategyForType(Type type) => null;

    public void BeginLoadModels(TypesAndFilters modelTypesAndFilters, object? requestId) =>
        _queue.AddRequest(new ModelProviderLoadingRequest(modelTypesAndFilters, requestId));

    public void BeginSaveModels(ModelsByType models, object? requestId) =>
        _queue.AddRequest(new ModelProviderSavingRequest(models, requestId));

    public void BeginDeleteModels(ModelsByType models, object? requestId) =>
        _queue.AddRequest(new ModelProviderDeletingRequest(models, requestId));

    /// <summary>
    /// The callback travels as the request's id and returns in the answer, where Finish recognizes
    /// it. Event listeners therefore see this wrapper as requestId.
    /// </summary>
    public void Load(TypesAndFilters types, Action<ModelProvider_ModelsLoadingEventArgs> answered) =>
        BeginLoadModels(types, new Caller<ModelProvider_ModelsLoadingEventArgs>(answered));

    public void Save(ModelsByType models, Action<ModelProvider_ModelsSavingEventArgs> answered) =>
        BeginSaveModels(models, new Caller<ModelProvider_ModelsSavingEventArgs>(answered));

    public void Delete(ModelsByType models, Action<ModelProvider_ModelsDeletingEventArgs> answered) =>
        BeginDeleteModels(models, new Caller<ModelProvider_ModelsDeletingEventArgs>(answered));

    /// <summary>
    /// The request becomes current before the attempt starts, because Attempt needs it to know what
    /// to fail. An unknown request type is logged and ended without any answer event.
    /// </summary>
    public void ProccessRequest(IRequest request)
    {
        OnStartProcessRequest(request);
        Attempt(() =>
        {
            if (request is ModelProviderLoadingRequest loading) ProcessLoadRequest(loading);
            else if (request is ModelProviderSavingRequest saving) ProcessSaveRequest(saving);
            else if (request is ModelProviderDeletingRequest deleting) ProcessDeleteRequest(deleting);
            else throw new ArgumentException($"unknown request type! type:{request.GetType().Name}");
        });
    }

    /// <summary>
    /// An implementation must end the request through FinishLoad, now or later. Work that continues
    /// in a later callback is outside the Attempt made by ProccessRequest and needs its own.
    /// </summary>
    protected abstract void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest);

    /// <summary>Saves models. By default a source is read-only, and succeeds only if there is nothing to save.</summary>
    protected virtual void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) => FinishSave(savingRequest.models.IsEmpty);

    protected virtual void ProcessDeleteRequest(ModelProviderDeletingRequest deletingRequest) =>
        FinishDelete(deletingRequest.models.IsEmpty);

    /// <summary>Runs a step of the current request. An exception is logged and fails the request, so that the next can start.</summary>
    protected void Attempt(Action step)
    {
        // Remembered before the step runs, since the step may finish the request and let another
        // one start.
        var request = _current;
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            // If the step had already ended its request before it threw, the current one is null
            // or a later request, which must not be failed in its place.
            if (_current != request) return;
            if (request is ModelProviderLoadingRequest) FinishLoad(null);
            else if (request is ModelProviderSavingRequest) FinishSave(isSuccess: false);
            else if (request is ModelProviderDeletingRequest) FinishDelete(isSuccess: false);
            else OnFinishProcessRequest();
        }
    }

    /// <summary>Ends the current load; null means that it failed.</summary>
    protected void FinishLoad(ModelsByType? models) => FinishLoadRequest(new(models, CurrentLoadingRequest!.requestId));

    /// <summary>
    /// The answer carries the models of the request itself, so listeners learn what was or was not
    /// saved.
    /// </summary>
    protected void FinishSave(bool isSuccess) => FinishSaveRequest(
        new(CurrentSavingRequest!.models, CurrentSavingRequest.requestId, isSuccess ? SavingResult.success : SavingResult.fail));

    protected void FinishDelete(bool isSuccess) =>
        FinishDeleteRequest(new(CurrentDeletingRequest!.requestId, isSuccess ? DeletingResult.success : DeletingResult.fail));

    protected void FinishLoadRequest(ModelProvider_ModelsLoadingEventArgs eArgs) => Finish(OnModelsLoadingComplete, eArgs, eArgs.requestId);

    protected void FinishSaveRequest(ModelProvider_ModelsSavingEventArgs eArgs) => Finish(OnModelsSavingComplete, eArgs, eArgs.requestId);

    protected void FinishDeleteRequest(ModelProvider_ModelsDeletingEventArgs eArgs) =>
        Finish(OnModelsDeletingComplete, eArgs, eArgs.requestId);

    protected void OnStartProcessRequest(IRequest request) => _current = request;

    protected void OnFinishProcessRequest()
    {
        // Cleared before the event, because a handler may start the next request at once; clearing
        // afterwards would wipe out that new request.
        _current = null;
        IdleEventHandler?.Invoke();
    }

    /// <summary>
    /// Informs the direct caller first, then the listeners, and only then releases the provider.
    /// The provider is thus still busy while they run.
    /// </summary>
    void Finish<T>(EventHandler<T>? listeners, T answer, object? requestId)
    {
        // An id that is not a Caller of this answer type gives null here, and the answer goes to
        // the listeners alone.
        Events.Tell((requestId as Caller<T>)?.Answered, answer);
        Events.Each(listeners, listener => listener(this, answer));
        OnFinishProcessRequest();
    }

    /// <summary>The id of a request whose answer goes directly to its caller.</summary>
    sealed record Caller<T>(Action<T> Answered);
}
