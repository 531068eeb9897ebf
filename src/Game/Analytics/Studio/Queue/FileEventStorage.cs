namespace Spindrift.Analytics;

/// <summary>
/// Keeps the queue in memory and a line for each event in a file. Lines of sent events stay until the file is rewritten, so if the game is
/// killed some events may be sent twice, but none is lost. A long queue takes seconds to read, so a worker does that. Until then the queue
/// seems to be empty, and new events are only in memory.
/// </summary>
public sealed class FileEventStorage : BaseEventStorage
{
    public const string DATA_FILE_NAME = "events.txt";

    readonly string _path = FileUtils.GetSandBoxPathToFile(DATA_FILE_NAME);
    readonly MainThread _mainThread = Game.Current.MainThread;

    /// <summary>Guards both the queue and the file, so that no event is stored while the file is being rewritten.</summary>
    readonly Lock _turn = new();

    /// <summary>The queue. Before the file is read, the events that were stored meanwhile.</summary>
    Queue<StoredEvent> _storedEvents = [];
    int _maxId = -1;

    /// <summary>Whether the file is read, and whether <see cref="Opened"/> was raised.</summary>
    bool _isRead, _isOpen;

    /// <summary>Number of lines in the file that are no longer in the queue.</summary>
    int _stale;

    /// <summary>Whether the file may end in an incomplete line, and whether it may lack events.</summary>
    bool _isTorn, _isBehind;

    public FileEventStorage()
    {
        _mainThread.Work(Load, _ =>
        {
            _isOpen = true;
            Events.Tell(Opened);
        });
        if (Resolver.Find<AppStateListener>() is not { } app) return;
        app.onApplicationQuitEvent += SaveState;
        app.onApplicationPauseEvent += isPaused =>
        {
            if (isPaused) SaveState();
        };
    }

    /// <summary>Raised when the queue has been read, before anything of it is sent.</summary>
    public event Action? Opened;

    public override int StoredEventsCount
    {
        get
        {
            if (!_isOpen) return 0;
            lock (_turn) return _storedEvents.Count;
        }
    }

    bool IsRewriteDue => _stale > MostEvents / 10;

    public override void StoreEvent(Event e, bool forceSendAfterStorage)
    {
        lock (_turn)
        {
            var stored = new StoredEvent(++_maxId, e.Name, e.Datetime, e.ArgsJson);
            if (_isRead) Add(stored);
            else _storedEvents.Enqueue(stored);
        }
        RaiseEventCountChanged(forceSendAfterStorage);      // even an event that could not be written can be sent
    }

    public override StoredEvent[] GetEvents(int amount)
    {
        lock (_turn) return _isRead ? [.. _storedEvents.Take(amount)] : [];
    }

    public override void DeleteEvents(int[] ids)
    {
        HashSet<int> gone = [.. ids];
        lock (_turn)
        {
            var before = _storedEvents.Count;
            _storedEvents = new(_storedEvents.Where(stored => !gone.Contains(stored.id)));
            _stale += before - _storedEvents.Count;
            if (_storedEvents.Count == 0 || IsRewriteDue) SaveState();
        }
    }

    /// <summary>Rewrites the file on a worker thread.</summary>
    public void SaveState() => _mainThread.Work(Rewrite, static _ => { });

    static bool TryFile(Action work)
    {
        try
        {
            if (!ProgressWipeGuard.IsWiping) work();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    void Add(StoredEvent stored)
    {
        _storedEvents.Enqueue(stored);
        for (; _storedEvents.Count > MostEvents; _stale++) _storedEvents.Dequeue();
        _isTorn = !TryFile(() => File.AppendAllText(_path, (_isTorn ? "\n" : "") + stored.Save() + "\n"));
        _isBehind |= _isTorn;
        if (IsRewriteDue) SaveState();
    }

    /// <summary>Reads the file, and appends the events that were stored meanwhile.</summary>
    bool Load()
    {
        var (read, damaged, isTorn) = (new Queue<StoredEvent>(), 0, false);
        TryFile(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
            if (!File.Exists(_path)) return;
            var text = File.ReadAllText(_path);
            isTorn = text != "" && text[^1] != '\n';
            foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            {
                if (StoredEvent.Load(line) is { } stored) read.Enqueue(stored);
                else damaged++;
            }
        });
        lock (_turn)
        {
            (var meanwhile, _storedEvents, _stale, _isTorn, _isRead) = (_storedEvents, read, damaged, isTorn, true);
            _maxId = read.Select(static stored => stored.id).DefaultIfEmpty(-1).Max();
            foreach (var stored in meanwhile) Add(stored with { id = ++_maxId });
        }
        return true;
    }

    /// <summary>Rewrites the file. If that fails, the old one stays intact.</summary>
    bool Rewrite()
    {
        lock (_turn)
        {
            if (_stale == 0 && !_isBehind) return true;
            if (!TryFile(() => WholeFile.Write(_path, WriteAll))) return false;
            (_stale, _isTorn, _isBehind) = (0, false, false);
            return true;
        }
    }

    void WriteAll(Stream file)
    {
        using var writer = new StreamWriter(file, bufferSize: 1 << 16, leaveOpen: true);
        foreach (var stored in _storedEvents) stored.SaveToStream(writer);
    }
}
