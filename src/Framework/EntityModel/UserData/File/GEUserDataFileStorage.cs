namespace Spindrift.Framework;

/// <summary>
/// The player's file. It is read once and kept as a JSON document, in which each save updates the changed records. Records without a known
/// model are kept, for versions of the game that know them. Changes are written with every pass of <see cref="Saving"/>, so that
/// a price stored here and goods stored in the preferences are always saved together.
/// </summary>
public sealed class GEUserDataFileStorage
{
    readonly SaveFile _file;
    readonly GEUserDataJsonParser _parser;
    readonly Action<GEUserData> _onWritten;
    readonly JsonPieces<string> _sections = new();

    /// <summary>Player data with changes that are not in the document yet.</summary>
    readonly HashSet<GEUserData> _changed = [];

    /// <summary>Callbacks that wait for the file to be read; null while it is not being read.</summary>
    List<Action>? _readers;

    readonly Queue<(long Change, Action<bool> Saved)> _savers = [];

    /// <summary>Numbers of changes: the last one made, the last one in the text being written, and the last one on disk.</summary>
    long _made, _taken, _stored;

    /// <param name="jsonKeys">The file's section for each class of player data.</param>
    public GEUserDataFileStorage(string fileName, Type[] types, string[] jsonKeys)
    {
        KnownTypes = types;
        _parser = new GEUserDataJsonParser(types, jsonKeys);
        _onWritten = OnWritten;
        _file = new SaveFile(fileName, MakeContent);
        _file.Written += OnFileWritten;
        WhenRead(static () => { });     // starts reading now, in parallel to the economy file
    }

    /// <summary>The document; null until the file has been read, and if it cannot be accessed.</summary>
    public JSONClass? Data { get; private set; }

    /// <summary>Whether there was a file from an earlier launch, damaged or not.</summary>
    public bool WasStored { get; private set; }

    /// <summary>Whether neither the file nor its last good copy could be read.</summary>
    public bool WasLost => _file.Trouble?.Kind == SaveTroubleKind.BegunAnew;

    public IReadOnlyList<Type> KnownTypes { get; }

    /// <summary>What the document does not show yet.</summary>
    internal IReadOnlyCollection<GEUserData> Changed => _changed;

    public AbstractModelProvider GetUDProvider() => new GEUserDataFileStorageUDProvider(this);

    public AbstractModelProvider GetPartialModelProvider(Type[] modelTypes, string[] jsonKeys) =>
        new GEUserDataFileStoragePartialModelProvider(this, modelTypes, jsonKeys);

    /// <summary>Fills the models' player data, and saves it from then on. Null means that reading failed.</summary>
    public void Load(TypesAndFilters modelTypesAndFilters, Action<ModelsByType?> onFileStorageLoaded) => WhenRead(() =>
    {
        if (Data is null)
        {
            onFileStorageLoaded(null);
            return;
        }
        UpdateDocument();       // before the old player data is replaced, save its changes
        var filled = _parser.DeserializeModels(Data, modelTypesAndFilters);
        if (filled != null)
        {
            foreach (var models in modelTypesAndFilters.Values)
                foreach (GEModel model in (IEnumerable)models!) model.userData?.TellWritesTo(_onWritten);
        }
        onFileStorageLoaded(filled);
    });

    /// <summary>
    /// Calls back when all changes made so far are on disk, not only those of the given models; immediately if they already are. If writing
    /// fails it calls back with false, and writing is repeated automatically.
    /// </summary>
    public void Save(ModelsByType models, Action<bool> onFileStorageSaved)
    {
        foreach (var ofType in models.Values)
            foreach (GEUserData data in ofType) Keep(data);
        if (Data is null || _stored == _made || ProgressWipeGuard.IsWiping)
        {
            onFileStorageSaved(Data is not null);
            return;
        }
        _savers.Enqueue((_made, onFileStorageSaved));
        Saving.Soon();
    }

    /// <summary>Starts saving player data that was created after the load.</summary>
    internal void Keep(GEUserData data)
    {
        if (data.Written == _onWritten || Data is null) return;
        data.TellWritesTo(_onWritten);
        OnWritten(data);
    }

    /// <summary>Calls back when the file has been read. If reading failed before, it is tried again.</summary>
    internal void WhenRead(Action then)
    {
        if (Data is not null)
        {
            then();
            return;
        }
        if (_readers is null) Game.Current.MainThread.Work(() => _file.Read(_parser.Parse), OnRead);
        (_readers ??= []).Add(then);
    }

    void OnRead(JSONClass? document)
    {
        if (_file.Trouble?.Kind != SaveTroubleKind.OutOfReach) _parser.AddMissingSections(Data = document ?? []);
        WasStored = document is not null || WasLost;
        var readers = _readers!;
        _readers = null;
        foreach (var then in readers) Events.Tell(then);
    }

    void OnWritten(GEUserData data)
    {
        _made++;
        _changed.Add(data);
        _file.MarkChanged();
    }

    void UpdateDocument()
    {
        _parser.SerializeModels(Data!, _changed);
        foreach (var data in _changed) _sections.Forget(_parser.SectionOf(data));
        _changed.Clear();
    }

    byte[] MakeContent()
    {
        _taken = _made;
        UpdateDocument();
        return _sections.Join(Data!.getKeys, key => Data[key]);
    }

    void OnFileWritten(bool isWritten)
    {
        if (isWritten) _stored = _taken;
        // Only those present now: callbacks added during the loop wait for the next write.
        for (var left = _savers.Count; left > 0 && (!isWritten || _savers.Peek().Change <= _stored); left--)
            _savers.Dequeue().Saved(isWritten);
    }
}
