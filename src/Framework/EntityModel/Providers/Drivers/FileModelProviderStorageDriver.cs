namespace Spindrift.Framework;

/// <summary>One file, which begins as a copy of the packaged one. Its jobs run one after the other, the copying first.</summary>
/// <param name="failOnAbsense">A file that cannot be copied or read is an error.</param>
/// <param name="skipBundledFile">There is no packaged one: the first save makes the file.</param>
public class FileModelProviderStorageDriver(bool failOnAbsense = true, bool skipBundledFile = false) : AbstractModelProviderStorageDriver
{
    readonly Queue<Action> _jobs = [];
    string _fileName = "";
    PackagedFile _file = null!;

    public virtual string FileName => _fileName;

    /// <summary>Either kind is copied byte for byte.</summary>
    public virtual bool IsBinaryFile => false;

    public override void init(string fileName, int fileVersion, bool shouldUpdate)
    {
        _fileName = fileName;
        _file = new PackagedFile(FileName, fileVersion);
        RegistrateRequest(PrepareFile);
    }

    public override void beginLoadData(object? arg) => RegistrateRequest(ReadFile);

    public override void beginSaveData(object data) => RegistrateRequest(() => WriteInFile(data));

    /// <summary>Writes at once, past the jobs that wait, and tells nobody how it went.</summary>
    public void SaveData(string data)
    {
        if (!ProgressWipeGuard.IsWiping) FileUtils.Instance.SafeWriteAllText(_file.Path, data);
    }

    /// <summary>Has a damaged copy replaced before the next job. False when there is nothing to replace it with.</summary>
    public bool Renew()
    {
        if (skipBundledFile) return false;
        _file.MarkOutdated();
        RegistrateRequest(PrepareFile);
        return true;
    }

    /// <summary>Before a copy is replaced. The file itself is written over in one step; this is for what lies beside it.</summary>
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

    /// <summary>Every job ends with <see cref="OnRequestComplete"/>, however it went.</summary>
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
