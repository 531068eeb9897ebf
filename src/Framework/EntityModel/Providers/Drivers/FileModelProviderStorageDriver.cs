namespace Spindrift.Framework;

/// <summary>
/// Stores data in a file, which starts as a copy of the packaged one. Operations run one after the other, the copying first.
/// </summary>
/// <param name="failOnAbsense">Whether a file that cannot be copied or read is an error.</param>
/// <param name="skipBundledFile">Whether there is no packaged file, so that the first save creates it.</param>
public class FileModelProviderStorageDriver(bool failOnAbsense = true, bool skipBundledFile = false) : AbstractModelProviderStorageDriver
{
    readonly Queue<Action> _jobs = [];
    string _fileName = "";
    PackagedFile _file = null!;

    public virtual string FileName => _fileName;

    /// <summary>Whether the file is binary. Both kinds are copied byte by byte.</summary>
    public virtual bool IsBinaryFile => false;

    public override void init(string fileName, int fileVersion, bool shouldUpdate)
    {
        _fileName = fileName;
        _file = new PackagedFile(FileName, fileVersion);
        RegistrateRequest(PrepareFile);
    }

    public override void beginLoadData(object? arg) => RegistrateRequest(ReadFile);

    public override void beginSaveData(object data) => RegistrateRequest(() => WriteInFile(data));

    /// <summary>Writes immediately, before any waiting operation, and reports no result.</summary>
    public void SaveData(string data)
    {
        if (!ProgressWipeGuard.IsWiping) FileUtils.Instance.SafeWriteAllText(_file.Path, data);
    }

    /// <summary>Has a damaged copy replaced before the next operation. Returns false if there is no packaged file to copy.</summary>
    public bool Renew()
    {
        if (skipBundledFile) return false;
        _file.MarkOutdated();
        RegistrateRequest(PrepareFile);
        return true;
    }

    /// <summary>Deletes additional files before the copy is replaced. The file itself is overwritten in one step.</summary>
    protected virtual void DeleteOldFile(string dstFile) { }

    protected virtual void ReadFile() => _file.Read(text =>
    {
        if (text is null && failOnAbsense)
            DebugConsole.Log($"ReadFile({_file.Path}): EXCEPTION:neither it nor the packaged file can be read", LogLevel.Error);
        EndReading(text);
    });

    protected virtual void WriteInFile(object content) => Game.Current.MainThread.Work(() => TryWrite(content), EndWriting);

    protected void EndReading(object? data)
    {
        OnDataLoaded(data);
        OnRequestComplete();
    }

    protected void EndWriting(bool isWritten)
    {
        OnDataSaved(isWritten);
        OnRequestComplete();
    }

    protected void BreakReadFile() => EndReading(null);

    protected void BreakWriteInFile() => EndWriting(isWritten: false);

    /// <summary>Queues an operation, which must end with <see cref="OnRequestComplete"/>, successful or not.</summary>
    protected void RegistrateRequest(Action job)
    {
        _jobs.Enqueue(job);
        if (_jobs.Count == 1) job();
    }

    protected void OnRequestComplete()
    {
        _jobs.Dequeue();
        if (_jobs.TryPeek(out var next)) next();
    }

    void PrepareFile()
    {
        if (skipBundledFile) _file.MarkCurrent();
        if (skipBundledFile || _file.IsCurrent)
        {
            OnRequestComplete();
            return;
        }
        DeleteOldFile(_file.Path);
        _file.Update(fault =>
        {
            if (fault != null && failOnAbsense)
            {
                DebugConsole.Log($"PrepareFile({_file.Path}): EXCEPTION:{fault.Message}", LogLevel.Warning);
                if (Storage.IsDiskFull(fault)) Toast.Log(Localization.Get("no_room_on_device"), Toast.LogLevel.Error);
            }
            OnRequestComplete();
        });
    }

    bool TryWrite(object content)
    {
        try
        {
            if (!ProgressWipeGuard.IsWiping) FileUtils.Instance.WriteAllText(_file.Path, (string)content);
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"WriteInFile({_file.Path}): EXCEPTION:{e.Message}");
            return false;
        }
    }
}
