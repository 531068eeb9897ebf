namespace Spindrift.Framework;

/// <summary>
/// The player's file. It is read once and kept as a document, in which each save renews the records of what has changed: a record
/// that no model claims stays for the version of the game that knows it. Once anything has changed, the file goes along with every
/// pass of <see cref="Saving"/>, whoever asks for that, so a price here is never parted from goods in the preferences.
/// </summary>
public sealed class GEUserDataFileStorage
{
    readonly SaveFile _file;
    readonly GEUserDataJsonParser _parser;
    readonly Action<GEUserData> _onWritten;
    readonly JsonPieces<string> _sections = new();

    readonly HashSet<GEUserData> _changed = [];

    /// <summary>Who waits for the file to be read; null while nobody reads it.</summary>
    List<Action>? _readers;

    readonly Queue<(long Change, Action<bool> Saved)> _savers = [];

    /// <summary>Changes are counted: the last one made, the last in the text that is being written, and the last on the disk.</summary>
    long _made, _taken, _stored;

    /// <param name="jsonKeys">The section of each class of player data.</param>
    public GEUserDataFileStorage(string fileName, Type[] types, string[] jsonKeys)
    {
        KnownTypes = types;
        _parser = new GEUserDataJsonParser(types, jsonKeys);
        _onWritten = OnWritten;
        _file = new SaveFile(fileName, MakeContent);
        _file.Written += OnFileWritten;
        WhenRead(static () => { });     // beside the economy file
    }

    /// <summary>Null until the file has been read, and while the system does not let the game at it.</summary>
    public JSONClass? Data { get; private set; }

    /// <summary>There was a file from an earlier launch, be it whole or not.</summary>
    public bool WasStored { get; private set; }

    /// <summary>Neither the file nor its last good copy could be read.</summary>
    public bool WasLost => _file.Trouble?.Kind == SaveTroubleKind.BegunAnew;

    public IReadOnlyList<Type> KnownTypes { get; }

    /// <summary>What the document does not show yet.</summary>
    internal IReadOnlyCollection<GEUserData> Changed => _changed;

    public AbstractModelProvider GetUDProvider() => new GEUserDataFileStorageUDProvider(this);

    public AbstractModelProvider GetPartialModelProvider(Type[] modelTypes, string[] jsonKeys) =>
        new GEUserDataFileStoragePartialModelProvider(this, modelTypes, jsonKeys);

    /// <summary>Fills the player data of the models, and keeps it from then on. Null tells of a failure.</summary>
    public void Load(TypesAndFilters modelTypesAndFilters, Action<ModelsByType?> onFileStorageLoaded) => WhenRead(() =>
    {
        if (Data is null)
        {
            onFileStorageLoaded(null);
            return;
        }
        UpdateDocument();       // data that is replaced hands on what was not saved yet
        var filled = _parser.DeserializeModels(Data, modelTypesAndFilters);
        if (filled != null)
        {
            foreach (var models in modelTypesAndFilters.Values)
                foreach (GEModel model in (IEnumerable)models!) model.userData?.TellWritesTo(_onWritten);
        }
        onFileStorageLoaded(filled);
    });

    /// <summary>
    /// Answers when everything that has changed so far is on the disk, not only these; at once when it is already. A write that was
    /// refused is answered with false, and tried again by itself.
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

    /// <summary>For player data that was made after the load.</summary>
    internal void Keep(GEUserData data)
    {
        if (data.Written == _onWritten || Data is null) return;
        data.TellWritesTo(_onWritten);
        OnWritten(data);
    }

    /// <summary>A reading that has failed is tried again by the next who asks.</summary>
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
        // Not those who join while others are told: they wait for the next write.
        for (var left = _savers.Count; left > 0 && (!isWritten || _savers.Peek().Change <= _stored); left--)
            _savers.Dequeue().Saved(isWritten);
    }
}
