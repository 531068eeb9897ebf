namespace Spindrift.Framework;

/// <summary>Saves to the player's file, and synchronises with the server.</summary>
public partial class BaseGEUserDataManger
{
    readonly IModificationsSyncController _syncController;

    /// <summary>
    /// The player data changed since the last save began. It stays empty where the provider notes changes itself, as the player's file
    /// does.
    /// </summary>
    readonly HashSet<GEUserData> _changed = [];

    /// <summary>
    /// Identifies the save in progress; null if there is none. All requests made meanwhile are combined into one more save.
    /// </summary>
    object? _saving;
    bool _isSaveWanted;
    AppStateListener? _appState;

    public override void StartAutoSync()
    {
        ReadyToSink(true);
        _syncController.Start();
        if (_appState is null && (_appState = D.I<AppStateListener>()) != null) _appState.onApplicationPauseEvent += OnPause;
        PutSyncRequest();       // saves what the start itself has changed
    }

    public void deinit()
    {
        _syncController.ModificationsSyncStarted -= TellSyncStarted;
        _syncController.ModificationsSyncCompleted -= TellSyncCompleted;
        _syncController.Stop();
        _appState?.onApplicationPauseEvent -= OnPause;
        _appState = null;
    }

    public override void ReadyToSink(bool isReady) => _syncController.IsReadyToSink = isReady;

    public override void ShowSyncWarning(string? overrideMessage = null) => _syncController.ShowSyncWarning(overrideMessage);

    public override void StopSyncWarning() => _syncController.StopSyncWarning();

    public void MarkAsChanged(GEUserData data)
    {
        if (LocalModelProvider is IUserDataKeeper keeper) keeper.Keep(data);
        else _changed.Add(data);
    }

    public override void SaveAllUserDatas()
    {
        foreach (var data in AllUserData()) MarkAsChanged(data);
        PutSyncRequest();
    }

    /// <summary>Requests a save, now or as soon as possible.</summary>
    public void PutSyncRequest()
    {
        _isSaveWanted = true;
        Sync();
    }

    public void Sync()
    {
        if (_saving != null || !IsLoaded || !_syncController.IsReadyToSink) return;
        _saving = new object();
        _isSaveWanted = false;
        _syncController.SendToServer();
        BaseOnSync(TakeChanged());
    }

    public override void DoModificationsSyncFromServer(bool fullReload)
    {
        IsServerSyncInProgress = true;
        _syncController.GetFromServer(OnFetched, () => TellFetched(isAnswered: false), fullReload);
    }

    /// <summary>Returns the controller that the game has registered. Without one, nothing is logged or sent.</summary>
    protected virtual IModificationsSyncController CreateSyncController() =>
        D.I<IModificationsSyncController>() ?? new FakeModificationsSyncController { IsReadyToSink = false };

    /// <summary>The player data to save next.</summary>
    protected virtual IEnumerable<GEUserData> GetModelsOnSync() => (LocalModelProvider as IUserDataKeeper)?.Changed ?? _changed;

    protected virtual void BaseOnSync(ModelsByType modelProviderArgs)
    {
        var saving = _saving;
        Save(modelProviderArgs, isSaved =>
        {
            if (saving != _saving) return;
            if (isSaved) OnLocalModelProviderSavingSuccessComplete(modelProviderArgs);
            else OnSyncCompleted(null);
        });
    }

    /// <summary>Saves the results of a fetch.</summary>
    protected virtual void BaseOnSyncModificationsFromServer(ModelsByType modelProviderArgs) => Save(modelProviderArgs, _ =>
    {
        DebugConsole.Log("MODIFICATION SYNC COMPLETE");
        TellFetched(isAnswered: true);
    });

    protected virtual void OnLocalModelProviderSavingSuccessComplete(ModelsByType models) => OnSyncCompleted(models);

    /// <param name="models">The saved data; null if saving failed.</param>
    protected virtual void OnSyncCompleted(ModelsByType? models)
    {
        _saving = null;
        DebugConsole.Log("SYNC COMPLETE");
        if (_isSaveWanted) Sync();
    }

    void OnPause(bool isPaused)
    {
        if (isPaused) PutSyncRequest();
    }

    void OnFetched(List<UDModification>? modifications, Dictionary<string, int>? newMaxIDs)
    {
        if (_loading != null)
        {
            _afterLoad.Enqueue(() => OnFetched(modifications, newMaxIDs));
            return;
        }
        if (newMaxIDs is { Count: > 0 })
        {
            if (modifications is WholeHistory history) BeginAnewWith(history);
            else if (modifications is { Count: > 0 }) ApplyNews(modifications);
            // In the same frame, and so in the same save: without the ids, the same data would be fetched and added again.
            _syncController.UpdateMaxAppliedIDs(newMaxIDs);
        }
        BaseOnSyncModificationsFromServer(TakeChanged());
    }

    /// <summary>Replaces everything that is synchronised with the server. Other data, such as levels, is kept.</summary>
    void BeginAnewWith(WholeHistory history)
    {
        GEUserData[] replaced = [.. AllUserData().Where(static data => ModificationInfo.Travels(data.Model))];
        var before = replaced.SelectMany(static data => data.Fields).OfType<GEUDFieldNumeric>()
            .Select(static number => (number, number.Value)).ToList();
        OnApplyUDModificationStarted();     // prevents refilling in between
        try
        {
            foreach (var data in replaced) data.Reset();
            _syncController.ResetOthersMaxIDs();
            ApplyNews(history);
            // A number missing in the history has been reset to its default without an event, so raise one.
            foreach (var (number, was) in before)
                if (number.IsDefault() && number.Value != was) number.OnValueChanged(was, GEUDFieldNumeric.ValueChangeType.Sync);
        }
        finally
        {
            OnApplyUDModificationEnded();
        }
    }

    void ApplyNews(List<UDModification> news)
    {
        applayUDModifications(Arrivals.Join(news, Stored, DateTimeProvider.UtcNow), sync: false, serverSync: true);
        TellNews();

        PersistentPrefUserData? Stored(string name) => _models.Named<PersistentPrefModel>(name)?.userData as PersistentPrefUserData;
    }

    ModelsByType TakeChanged()
    {
        var byType = new ModelsByType();
        foreach (var data in GetModelsOnSync())
        {
            if (!byType.TryGetValue(data.GetType(), out var ofType)) byType[data.GetType()] = ofType = new List<GEUserData>();
            ofType.Add(data);
        }
        _changed.Clear();
        return byType;
    }

    void Save(ModelsByType changed, Action<bool> ended) => Provider.Save(changed, answer =>
    {
        foreach (var ofType in changed.Values)
        {
            foreach (GEUserData data in ofType)
            {
                if (answer.IsSuccess) data.MarkAsSaved();
                else MarkAsChanged(data);
            }
        }
        if (!answer.IsSuccess) OnRuntimeError(GEUserDataManagerRuntimeErrorEventArgs.ErrorLevel.warning);
        ended(answer.IsSuccess);
    });
}

/// <summary>
/// A provider that may also write when others save. It is told of every change in the player data that it keeps, so nothing else needs to
/// note them.
/// </summary>
interface IUserDataKeeper
{
    /// <summary>The player data that has changed since it last wrote.</summary>
    IReadOnlyCollection<GEUserData> Changed { get; }

    void Keep(GEUserData data);
}
