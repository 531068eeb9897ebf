/*
 * Runs a load as a chain of events over two managers. beginLoad starts the models, their
 * completion starts the player's data, and its completion raises loadingEventHandler. A failure in
 * either stage ends the chain with the same event. StopListening runs before each stage, at each
 * outcome and before a manager is replaced, so at most one of the two handlers is attached at a
 * time. Both managers must be set before a load begins.
 */
namespace Spindrift.Framework;

/// <summary>Loads the game's data, then the player's, then raises a single event with the result.</summary>
public class BaseGEManager : AbstractGEManager
{
    public override event EventHandler<LoadingEventArgs>? loadingEventHandler;

    public override event Action<AbstractGEManager, AbstractGEUserDataManager>? setUserDataManagerEventHandler;

    public AbstractGEModelManager geModelManager { get; private set; } = null!;

    public AbstractGEUserDataManager geUserDataManager { get; private set; } = null!;

    protected ILevelManager levelManager { get; set; } = null!;

    /// <summary>
    /// Creates nothing here: a subclass or the two setters must supply the managers.
    /// </summary>
    public override void init() { }

    public override AbstractGEModelManager getModelManager() => geModelManager;

    public override AbstractGEUserDataManager getUserDataManager() => geUserDataManager;

    public override ILevelManager getLevelManager() => levelManager;

    public override void setModelManager(AbstractGEModelManager manager)
    {
        // Must come before the assignment, or the handler would stay attached to the old manager.
        // A load in progress is no longer followed after this.
        StopListening();
        geModelManager = manager;
    }

    public override void setUserDataManager(AbstractGEUserDataManager manager)
    {
        StopListening();
        geUserDataManager = manager;
        // Raised after the assignment, so that listeners already get the new manager from
        // getUserDataManager.
        setUserDataManagerEventHandler?.Invoke(this, manager);
    }

    public virtual void Load(string? socialNetworkTag = null) => beginLoad();

    /// <summary>Reloads the player's data but keeps the models. The end is reported like that of a full load.</summary>
    public virtual void ReloadUserData() => beginLoadGEUserDataManager();

    public override void beginLoad()
    {
        StopListening();
        // Subscribes before the load starts, so that even a load that ends at once is heard.
        geModelManager.loadingEventHandler += onGEModelManagerLoadingEvent;
        geModelManager.load();
    }

    protected virtual void beginLoadGEUserDataManager()
    {
        StopListening();
        geUserDataManager.loadingEventHandler += onGEUserDataManagerLoadingEvent;
        geUserDataManager.load();
    }

    protected virtual void onFailureLoading(string? msgError) => Tell(new() { state = LoadingState.failed, lastErrorMsg = msgError });

    protected virtual void onSuccessLoading() => Tell(new() { state = LoadingState.complete });

    protected virtual Dictionary<string, string[]> CreateResourceNamesToBonusResourceNamesMap() => [];

    void onGEModelManagerLoadingEvent(object? sender, GEModelManagerLoadingEventArgs e)
    {
        if (e.state == LoadingState.failed) onFailureLoading(e.lastErrorMsg);
        // States other than failed and complete are ignored, and the subscription stays for the
        // final one.
        if (e.state != LoadingState.complete) return;
        try
        {
            // An exception while starting the second stage is turned into a failure, as listeners
            // would otherwise wait for an outcome that does not come.
            beginLoadGEUserDataManager();
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
            onFailureLoading(fault.Message);
        }
    }

    void onGEUserDataManagerLoadingEvent(object? sender, GEUserDataManagerLoadingEventArgs e)
    {
        if (e.State == LoadingState.failed) onFailureLoading(e.LastErrorMsg);
        if (e.State == LoadingState.complete) onSuccessLoading();
    }

    void Tell(LoadingEventArgs outcome)
    {
        // Detaches before telling the listeners. A listener may start a new load from the event,
        // and detaching afterwards would remove that load's subscription.
        StopListening();
        Events.Each(loadingEventHandler, listener => listener(this, outcome));
    }

    void StopListening()
    {
        // Either manager can still be null here, for example when the first one is being set.
        // Removing a handler that is not attached does nothing.
        geModelManager?.loadingEventHandler -= onGEModelManagerLoadingEvent;
        geUserDataManager?.loadingEventHandler -= onGEUserDataManagerLoadingEvent;
    }
}
