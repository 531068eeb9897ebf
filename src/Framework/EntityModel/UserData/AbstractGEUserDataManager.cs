namespace Spindrift.Framework;

/// <summary>Sees every list before it is applied, and may take modifications out of it, change them or add some.</summary>
public interface IApplyModificationsPreprocessor
{
    /// <summary>The list is lent: it must not be kept.</summary>
    void Apply(List<UDModification> modifications);
}

public sealed class GEUserDataManagerLoadingEventArgs : EventArgs
{
    public LoadingState State { get; set; }

    public float Progress { get; set; }

    public string? LastErrorMsg { get; set; }

    public object? RequestId { get; set; }
}

public sealed class GEUserDataManagerRuntimeErrorEventArgs(GEUserDataManagerRuntimeErrorEventArgs.ErrorLevel level) : EventArgs
{
    public enum ErrorLevel
    {
        warning = 0,
        fatalError = 1,
    }

    public readonly ErrorLevel level = level;
}

public sealed class GEUserDataManager_CheckModificationsApplayingEventArgs(Dictionary<UDModification, bool> checks) : EventArgs
{
    public Dictionary<UDModification, bool> checks { get; } = checks;
}

/// <summary>Owns the player's data: loads it, applies modifications to it, and has it saved and sent. Main thread only.</summary>
public abstract class AbstractGEUserDataManager
{
    public event EventHandler<GEUserDataManagerLoadingEventArgs>? loadingEventHandler;

    /// <summary>A save has failed.</summary>
    public event EventHandler<GEUserDataManagerRuntimeErrorEventArgs>? runtimeErrorEventHandler;

    /// <summary>Sending to the server begins.</summary>
    public event Action? ModificationsSyncStarted;

    public event Action<bool>? ModificationsSyncCompleted;

    /// <summary>
    /// What other devices have done was applied within this call. Who keeps a part of it in memory reads that anew at once: a save of the
    /// old state would take it back.
    /// </summary>
    public event Action? NewsApplied;

    /// <summary>A fetch is over; true when the server has answered.</summary>
    public event Action<bool>? ModificationsFromServerSynced;

    public event Action? ModificationsSyncFailed;

    /// <summary>Around every list. A listener may apply one of its own, so the pairs can nest.</summary>
    public event Action? ApplyModificationsStarted, ApplyModificationsEnded;

    /// <summary>Loads and saves the player's data on this device.</summary>
    public AbstractModelProvider? LocalModelProvider { get; set; }

    public bool IsServerSyncInProgress { get; protected set; }

    public bool IsLoaded { get; protected set; }

    /// <summary>While a load runs, that one's end answers for both.</summary>
    public abstract void load();

    public abstract void AddPreprocessor(IApplyModificationsPreprocessor processor);

    /// <summary>At once, or after the load that is under way. One that fails is logged and hinders no other.</summary>
    /// <param name="sync">Asks for a save. Without it they go with the next one.</param>
    /// <param name="overwrite">Texts count as written now, whatever time they carry.</param>
    /// <param name="serverSync">They come from the server: nothing is added to them, and no limit holds.</param>
    public abstract void applayUDModifications(
        IReadOnlyList<UDModification>? modifications, bool sync = true, bool overwrite = false, bool serverSync = false);

    public void applayUDModification(UDModification modification, bool sync = true, bool overwrite = false, bool serverSync = false) =>
        applayUDModifications([modification], sync, overwrite, serverSync);

    /// <summary>Whether all of them together stay within their fields' limits: whether a price can be paid.</summary>
    public abstract bool checkUDModificationsApplaying(IReadOnlyList<UDModification> modifications);

    public bool checkUDModificationApplaying(UDModification modification) => checkUDModificationsApplaying([modification]);

    /// <summary>Loads player data for models that have come later. The loading event carries the map as its request id.</summary>
    public abstract void AddOrUpdateModels(ModelsByType models);

    /// <summary>Forgets the load and the save that are under way.</summary>
    public abstract void resetGEUserDataModels();

    /// <param name="fullReload">Everything that the server has, not only what is new.</param>
    public abstract void DoModificationsSyncFromServer(bool fullReload);

    public abstract void ShowSyncWarning(string? overrideMessage = null);

    public abstract void StopSyncWarning();

    /// <summary>The last step of the start: from here on, changes are saved and sent.</summary>
    public abstract void StartAutoSync();

    public abstract void ReadyToSink(bool isReady);

    public abstract void SaveAllUserDatas();

    /// <summary>Every field goes back to its default, and unsent changes are dropped. It asks for no save.</summary>
    public abstract void ResetAllProgress();

    protected void TellLoading(GEUserDataManagerLoadingEventArgs news) =>
        Events.Each(loadingEventHandler, listener => listener(this, news));

    protected void OnRuntimeError(GEUserDataManagerRuntimeErrorEventArgs.ErrorLevel level) =>
        Events.Each(runtimeErrorEventHandler, listener => listener(this, new(level)));

    protected void TellSyncStarted() => Events.Tell(ModificationsSyncStarted);

    protected void TellSyncCompleted(bool isSuccess) => Events.Tell(ModificationsSyncCompleted, isSuccess);

    protected void TellNews() => Events.Tell(NewsApplied);

    protected void TellFetched(bool isAnswered)
    {
        IsServerSyncInProgress = false;
        Events.Tell(ModificationsFromServerSynced, isAnswered);
        if (!isAnswered) Events.Tell(ModificationsSyncFailed);
    }

    protected virtual void OnApplyUDModificationStarted() => Events.Tell(ApplyModificationsStarted);

    protected virtual void OnApplyUDModificationEnded() => Events.Tell(ApplyModificationsEnded);
}
