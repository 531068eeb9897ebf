namespace Spindrift.Framework;

/// <summary>Receives every list of modifications before it is applied, and may remove, change or add some.</summary>
public interface IApplyModificationsPreprocessor
{
    /// <summary>Processes a list, which must not be kept afterwards.</summary>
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

/// <summary>
/// Owns the player's data: loads it, applies modifications, and has it saved and sent to the server. Use it on the main thread.
/// </summary>
public abstract class AbstractGEUserDataManager
{
    public event EventHandler<GEUserDataManagerLoadingEventArgs>? loadingEventHandler;

    /// <summary>Raised when saving has failed.</summary>
    public event EventHandler<GEUserDataManagerRuntimeErrorEventArgs>? runtimeErrorEventHandler;

    /// <summary>Raised when sending to the server begins.</summary>
    public event Action? ModificationsSyncStarted;

    public event Action<bool>? ModificationsSyncCompleted;

    /// <summary>
    /// Raised when changes from other devices have been applied. Listeners that cache any of the data must read it again at once, or their
    /// next save would undo the changes.
    /// </summary>
    public event Action? NewsApplied;

    /// <summary>Raised when fetching has ended; true if the server has answered.</summary>
    public event Action<bool>? ModificationsFromServerSynced;

    public event Action? ModificationsSyncFailed;

    /// <summary>Raised before and after each list. Listeners may apply further modifications, so the pairs can be nested.</summary>
    public event Action? ApplyModificationsStarted, ApplyModificationsEnded;

    /// <summary>Loads and saves the player's data on this device.</summary>
    public AbstractModelProvider? LocalModelProvider { get; set; }

    public bool IsServerSyncInProgress { get; protected set; }

    public bool IsLoaded { get; protected set; }

    /// <summary>Loads the player's data. If a load is already running, its end answers both calls.</summary>
    public abstract void load();

    public abstract void AddPreprocessor(IApplyModificationsPreprocessor processor);

    /// <summary>
    /// Applies modifications now, or after a load in progress. One that fails is logged, and the others are still applied.
    /// </summary>
    /// <param name="sync">Whether to request a save. Otherwise the changes are saved with the next one.</param>
    /// <param name="overwrite">Whether texts count as written now, whatever time they have.</param>
    /// <param name="serverSync">Whether they come from the server: then nothing is added to them, and limits do not apply.</param>
    public abstract void applayUDModifications(
        IReadOnlyList<UDModification>? modifications, bool sync = true, bool overwrite = false, bool serverSync = false);

    public void applayUDModification(UDModification modification, bool sync = true, bool overwrite = false, bool serverSync = false) =>
        applayUDModifications([modification], sync, overwrite, serverSync);

    /// <summary>Whether all of them together stay within the limits of their fields, such as whether a price can be paid.</summary>
    public abstract bool checkUDModificationsApplaying(IReadOnlyList<UDModification> modifications);

    public bool checkUDModificationApplaying(UDModification modification) => checkUDModificationsApplaying([modification]);

    /// <summary>Loads the player data of additional models. The loading event has the map as its request id.</summary>
    public abstract void AddOrUpdateModels(ModelsByType models);

    /// <summary>Cancels a load and a save in progress.</summary>
    public abstract void resetGEUserDataModels();

    /// <param name="fullReload">Whether to fetch everything from the server instead of only what is new.</param>
    public abstract void DoModificationsSyncFromServer(bool fullReload);

    public abstract void ShowSyncWarning(string? overrideMessage = null);

    public abstract void StopSyncWarning();

    /// <summary>Starts saving and sending changes. This is the last step of the game's start.</summary>
    public abstract void StartAutoSync();

    public abstract void ReadyToSink(bool isReady);

    public abstract void SaveAllUserDatas();

    /// <summary>Resets every field to its default and drops unsent changes. It does not request a save.</summary>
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
