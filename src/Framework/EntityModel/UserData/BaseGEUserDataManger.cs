namespace Spindrift.Framework;

/// <summary>The game's manager of player data. Here it loads; its other files apply and save.</summary>
public partial class BaseGEUserDataManger : AbstractGEUserDataManager
{
    readonly AbstractGEModelManager _models;

    /// <summary>The class of player data, by the class of the models that have some.</summary>
    readonly Dictionary<Type, Type> _userDataTypes = [];

    /// <summary>What was asked for while a load ran.</summary>
    readonly Queue<Action> _afterLoad = [];

    /// <summary>Stands for the load that is under way.</summary>
    object? _loading;

    /// <summary>Gives the models of that load back what they had before it.</summary>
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

    /// <summary>By the id when there is one, else by the name.</summary>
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

    /// <summary>Gives the models empty data, and has the provider fill it.</summary>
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
        // After a first load that failed there is nothing to change yet: they wait for the next.
        while (IsLoaded && _afterLoad.TryDequeue(out var asked)) asked();
        if (_isSaveWanted) Sync();
    }

    /// <summary>Empty data must not stand in for what could not be read: the next save would make that true.</summary>
    void AbandonLoad()
    {
        _undoLoad?.Invoke();
        (_loading, _undoLoad) = (null, null);
    }
}
