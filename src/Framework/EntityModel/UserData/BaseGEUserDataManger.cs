namespace Spindrift.Framework;

/// <summary>The game's manager of player data. This part loads it; the others apply modifications and save.</summary>
public partial class BaseGEUserDataManger : AbstractGEUserDataManager
{
    readonly AbstractGEModelManager _models;

    /// <summary>The classes of player data, by model class.</summary>
    readonly Dictionary<Type, Type> _userDataTypes = [];

    /// <summary>Calls that wait for the end of a load.</summary>
    readonly Queue<Action> _afterLoad = [];

    /// <summary>Identifies the load in progress; null if there is none.</summary>
    object? _loading;

    /// <summary>Restores the player data that the models had before the load.</summary>
    Action? _undoLoad;

    public BaseGEUserDataManger(AbstractGEModelManager geModelManager, Type[] geModelTypes, Type[] geUserDataTypes)
    {
        if (geModelTypes.Length != geUserDataTypes.Length)
            throw new ArgumentException("_geModelTypeNames.Count != _geUserDataTypeNames.Count");
        _models = geModelManager;
        for (var i = 0; i < geModelTypes.Length; i++) _userDataTypes[geModelTypes[i]] = geUserDataTypes[i];
        _syncController = CreateSyncController();
        _syncController.ModificationsSyncStarted += TellSyncStarted;
        _syncController.ModificationsSyncCompleted += TellSyncCompleted;
    }

    AbstractModelProvider Provider => LocalModelProvider ?? throw new InvalidOperationException("The player's data has no provider");

    public override void load()
    {
        if (_loading != null) return;
        var all = new ModelsByType();
        foreach (var type in _userDataTypes.Keys) all[type] = _models.getModels(type).ToList();
        Load(all, new object());
    }

    public override void AddOrUpdateModels(ModelsByType models)
    {
        if (_loading != null) _afterLoad.Enqueue(() => AddOrUpdateModels(models));
        else Load(models, requestId: models);
    }

    public override void resetGEUserDataModels()
    {
        AbandonLoad();
        (_saving, _isSaveWanted) = (null, false);
        _changed.Clear();
    }

    public override void ResetAllProgress()
    {
        foreach (var data in AllUserData()) data.Reset();
        _syncController.ResetOthersMaxIDs();
        _syncController.DeleteStoredModifications();
    }

    /// <summary>Finds a model by its id if there is one, otherwise by its name.</summary>
    public GEModel? FindGEModel(Type? type, int? id, string? name)
    {
        if (id is { } known) return _models.getModelById(type, known);
        if (!string.IsNullOrEmpty(name)) return _models.getModelByName(type, name);
        Log.Warning("id == null && string.IsNullOrEmpty(name)");
        return null;
    }

    protected virtual void OnLoadingSuccessComplete(object requestId)
    {
        (_loading, _undoLoad, IsLoaded) = (null, null, true);
        TellLoading(new() { State = LoadingState.complete, RequestId = requestId });
    }

    IEnumerable<GEUserData> AllUserData() =>
        _userDataTypes.Keys.SelectMany(_models.getModels).Select(model => model.userData).OfType<GEUserData>();

    /// <summary>Gives the models empty player data, and lets the provider fill it.</summary>
    void Load(ModelsByType models, object requestId)
    {
        var (provider, wasLoaded) = (Provider, IsLoaded);
        var before = new List<(GEModel Model, GEUserData? Data)>();
        var request = new TypesAndFilters();
        foreach (var (type, ofType) in models)
        {
            if (!_userDataTypes.TryGetValue(type, out var dataType) || !request.TryAdd(dataType, ofType)) continue;
            foreach (GEModel model in ofType)
            {
                before.Add((model, model.userData));
                model.userData = GEUserData.Create(dataType, model);
            }
        }
        var loading = _loading = new object();
        IsLoaded = false;
        _undoLoad = () =>
        {
            foreach (var (model, data) in before) model.userData = data;
            IsLoaded = wasLoaded;
        };
        provider.Load(request, answer =>
        {
            if (loading == _loading) EndLoad(answer.models != null, requestId);
        });
    }

    void EndLoad(bool isSuccess, object requestId)
    {
        if (isSuccess)
        {
            OnLoadingSuccessComplete(requestId);
        }
        else
        {
            AbandonLoad();
            TellLoading(new() { State = LoadingState.failed, LastErrorMsg = "", RequestId = requestId });
        }
        // After a failed first load there is no data to change yet, so the calls wait for the next load.
        while (IsLoaded && _afterLoad.TryDequeue(out var asked)) asked();
        if (_isSaveWanted) Sync();
    }

    /// <summary>Undoes a failed load. Otherwise the next save would replace the unreadable data by empty data.</summary>
    void AbandonLoad()
    {
        _undoLoad?.Invoke();
        (_loading, _undoLoad) = (null, null);
    }
}
