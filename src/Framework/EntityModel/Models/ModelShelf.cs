namespace Spindrift.Framework;

/// <summary>The models of one class with an index for lookups. It is immutable, so any thread may read it.</summary>
sealed class ModelShelf
{
    public static readonly ModelShelf Empty = new([], isIndexed: false);

    readonly Dictionary<int, GEModel>? _byId;
    readonly Dictionary<string, GEModel>? _byName;
    readonly List<GEModel> _models;

    /// <param name="laterWins">Which of two models with the same id or name is found.</param>
    public ModelShelf(List<GEModel> models, bool isIndexed, bool laterWins = false)
    {
        _models = models;
        if (!isIndexed) return;
        (_byId, _byName) = (new(models.Count), new(models.Count));
        for (var i = 0; i < models.Count; i++)
        {
            var model = models[laterWins ? models.Count - 1 - i : i];
            _byId.TryAdd(model.Id, model);
            _byName.TryAdd(model.Name, model);
        }
    }

    public IReadOnlyList<GEModel> Models => _models;

    public GEModel? ById(int id) => _byId is null ? Search(id) : _byId.GetValueOrDefault(id);

    public GEModel? ByName(string name) => _byName is null ? Search(name) : _byName.GetValueOrDefault(name);

    // In methods of its own, so that indexed lookups do not allocate closures.
    GEModel? Search(int id) => _models.Find(model => model.Id == id);

    GEModel? Search(string name) => _models.Find(model => model.Name == name);
}
