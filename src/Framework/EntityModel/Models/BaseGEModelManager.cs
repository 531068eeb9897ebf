/*
 * Keeps a shelf of models per class and takes it through loading, linking, merging and saving. A
 * load empties the shelves, asks the provider, fills them from its answer, links the models, marks
 * them as unchanged and then raises the loading event. Later merges and removals change only
 * memory: statuses mark what to write and a separate list holds what to delete, until SaveModels
 * passes both to the provider. Changes are made on copies that are then swapped in, so a reader
 * can go on with the list it has. After a merge, links stay unresolved until LinkModels is called.
 */
namespace Spindrift.Framework;

/// <summary>Loads the models through a single provider, links them, and tracks later additions and removals.</summary>
public partial class BaseGEModelManager : AbstractGEModelManager
{
    readonly AbstractModelProvider _provider;
    readonly Type[] _types;
    readonly bool _isIndexed;
    readonly Lock _lock = new();
    readonly ModelsByType _removed = [];

    /// <summary>Replaced as a whole at each change, since another thread may merge while the main thread reads.</summary>
    volatile Dictionary<Type, ModelShelf> _shelves = [];

    /// <summary>Identifies the load in progress; null if there is none.</summary>
    object? _loading;

    public BaseGEModelManager(Type[] startGEModelTypes, bool isBuildModelsMap, AbstractModelProvider geModelProvider)
    {
        (_types, _isIndexed, _provider) = (startGEModelTypes, isBuildModelsMap, geModelProvider);
        EmptyShelves();
    }

    public override event EventHandler<GEModelManagerLoadingEventArgs>? loadingEventHandler;

    public override event Action<bool>? OnModelsSavingComplete;

    public override ModelFactoryProvider? ModelFactoryManager => D.I<ModelFactoryProvider>();

    public override void load()
    {
        if (_loading != null)
        {
            Log.Warning("processing of prev loading!");
            return;
        }
        // A new object marks this load, so the answer to a load that was reset or superseded no
        // longer matches and is dropped. It is set before the request in case the provider answers
        // within Load.
        var request = _loading = new object();
        EmptyShelves();
        _provider.Load(new TypesAndFilters(_types), answer =>
        {
            if (request == _loading) Take(answer.models);
        });
    }

    public override void resetGEModels()
    {
        _loading = null;
        EmptyShelves();
    }

    public void FailLoading(string reason) => EndLoading(new() { state = LoadingState.failed, lastErrorMsg = reason });

    public override GEModel? getModelById(Type? type, int id) => ShelfOf(type).ById(id);

    public override GEModel? getModelByName(Type? type, string? name) => name is null ? null : ShelfOf(type).ByName(name);

    public override IReadOnlyList<GEModel> getModels(Type type) => ShelfOf(type).Models;

    public override IReadOnlyDictionary<Type, IReadOnlyList<GEModel>> getModels() =>
        _shelves.ToDictionary(shelf => shelf.Key, shelf => shelf.Value.Models);

    /// <summary>
    /// The thread that holds the lock can take it again, so merging and linking work between these
    /// two calls. The same thread must unlock.
    /// </summary>
    public override void LockModels() => _lock.Enter();

    public override void UnlockModels() => _lock.Exit();

    public override void AddOrUpdateModels(Type type, IList newModels, bool replace)
    {
        using var held = _lock.EnterScope();
        Merge(type, newModels, static (a, b) => a.Id == b.Id);
        if (!replace) return;
        // With ids 1, 2, 3 known and 2, 4 given, the merge yields 1, 2, 3, 4, and the loop then
        // removes 1 and 3. Each removal swaps in a new list, so the one being enumerated stays
        // intact.
        var kept = newModels.Cast<GEModel>().Select(model => model.Id).ToHashSet();
        foreach (var model in getModels(type))
            if (!kept.Contains(model.Id)) MarkModelForRemoving(model);
    }

    public override void AddOrUpdateModelsByName(Type type, IList newModels)
    {
        using var held = _lock.EnterScope();
        // A namesake with another id would stay in storage beside the new model, so it is filed
        // for deletion. It keeps its place on the shelf for Merge to fill. This must run before
        // Merge, after which the name would find the new model.
        foreach (GEModel model in newModels)
            if (getModelByName(type, model.Name) is { } known && known.Id != model.Id) FileAsRemoved(known);
        Merge(type, newModels, static (a, b) => a.Name == b.Name);
    }

    /// <summary>Removes a model at once, and deletes it from storage with the next <see cref="SaveModels()"/>.</summary>
    public void MarkModelForRemoving(GEModel model)
    {
        using var held = _lock.EnterScope();
        if (!FileAsRemoved(model)) return;
        var left = getModels(model.GetType()).ToList();
        left.Remove(model);
        Put(model.GetType(), new ModelShelf(left, _isIndexed));
    }

    /// <summary>Cancels the deletion from storage. The model is not added again.</summary>
    public void RestoreRemovedModel(GEModel model)
    {
        using var held = _lock.EnterScope();
        if (model.status == GEMStatus.Removed) model.ForceStatus(GEMStatus.Actual);
        if (model.status == GEMStatus.Hidden) model.ForceStatus(GEMStatus.Created);
        if (_removed.GetValueOrDefault(model.GetType()) is not List<GEModel> filed) return;
        // Matching by id also cancels a deletion filed for an earlier instance of the same record.
        if (filed.FindIndex(other => other.Id == model.Id) is >= 0 and var place) filed.RemoveAt(place);
    }

    public override GEModel? CreateModel(Type type, object?[] args)
    {
        GEModel? model = null;
        try
        {
            model = ModelFactoryManager!.GetModelFactory(type).CreateModel(type, args) as GEModel;
            if (model is null) return null;
            AddOrUpdateModelsByName(type, new[] { model });
            SaveModels(type, new[] { model });
        }
        catch (Exception e)
        {
            Log.Warning("Failed to create model: " + e.Message);
        }
        return model;
    }

    public override void SaveModels()
    {
        ModelsByType changed = [], gone = [];
        lock (_lock)
        {
            foreach (var (type, shelf) in _shelves)
            {
                var unsaved = shelf.Models.Where(model => model.status is GEMStatus.Created or GEMStatus.Modified).ToList();
                if (unsaved.Count > 0) changed[type] = unsaved;
            }
            foreach (var (type, filed) in _removed)
                if (filed.Count > 0) gone[type] = filed;
            // Only the dictionary is emptied. Its lists now belong to the pending deletion, and
            // later removals start new ones.
            _removed.Clear();
        }
        // Deletion goes first, so that it cannot erase a record just written under the same id.
        // Saving follows whatever the deletion's answer, so OnModelsSavingComplete reports the
        // result of the save alone.
        if (gone.Count > 0) _provider.Delete(gone, _ => Save(changed));
        else Save(changed);
    }

    public override void SaveModels(Type type, IList models) => Save(new() { [type] = models });

    protected virtual void onLoadComplete()
    {
        // Linking goes first, as it takes records with missing targets off the shelves. The others
        // become Actual, so the next SaveModels does not write back what was just read.
        LinkModels();
        foreach (var shelf in _shelves.Values)
            foreach (var model in shelf.Models)
                if (model.status != GEMStatus.Hidden) model.ForceStatus(GEMStatus.Actual);
        EndLoading(new() { state = LoadingState.complete });
    }

    void Take(ModelsByType? loaded)
    {
        if (loaded is null)
        {
            FailLoading("data loading error");
            return;
        }
        foreach (var (type, models) in loaded) Put(type, new ModelShelf([.. models.OfType<GEModel>()], _isIndexed));
        IsLoaded = true;
        onLoadComplete();
    }

    void EndLoading(GEModelManagerLoadingEventArgs outcome)
    {
        // Cleared before the listeners run, so that one of them can start another load.
        _loading = null;
        Events.Each(loadingEventHandler, listener => listener(this, outcome));
    }

    void Save(ModelsByType models) => _provider.Save(models, answer => Events.Tell(OnModelsSavingComplete, answer.IsSuccess));

    /// <summary>Merges models. One that replaces another takes its position; new ones are added at the end.</summary>
    void Merge(Type type, IList newModels, Func<GEModel, GEModel, bool> areSame)
    {
        var merged = getModels(type).ToList();
        foreach (GEModel model in newModels)
        {
            // The search includes models added earlier in this loop, so of two new ones that
            // match, the later wins and takes the first one's position.
            var place = merged.FindIndex(known => areSame(known, model));
            if (place >= 0) merged[place] = model;
            else merged.Add(model);
            model.status = place >= 0 ? GEMStatus.Modified : GEMStatus.Created;
        }
        Put(type, new ModelShelf(merged, _isIndexed, laterWins: true));
    }

    bool FileAsRemoved(GEModel model)
    {
        if (model.status is GEMStatus.Removed or GEMStatus.Hidden) return false;
        model.status = GEMStatus.Removed;
        _removed.TryAdd(model.GetType(), new List<GEModel>());
        _removed[model.GetType()].Add(model);
        return true;
    }

    ModelShelf ShelfOf(Type? type) => type != null && _shelves.TryGetValue(type, out var shelf) ? shelf : ModelShelf.Empty;

    void Put(Type type, ModelShelf shelf) => _shelves = new(_shelves) { [type] = shelf };

    void EmptyShelves() => _shelves = _types.ToDictionary(type => type, _ => ModelShelf.Empty);
}
