namespace Spindrift.Dormant;

// Repairs a damaged database: the file is set aside and replaced by the packaged one, on the thread that found the damage.
public partial class BaseSqliteDatabase
{
    /// <summary>
    /// Suffix of the journal file, which exists during a write and after a crash. It must never be used with another database file.
    /// </summary>
    public const string JournalEnding = "-journal";

    volatile bool _isRecopyAllowed = true;

    public void SetRecopyMode(bool allowed) => _isRecopyAllowed = allowed;

    /// <summary>Whether an error means that the file is damaged. A read-only file is not, since all its data are intact.</summary>
    static bool CheckForDamagedDB(UniversalSqliteException e) =>
        e.IsUnreadable || e.Fault == DatabaseFault.CannotOpen || e.IsTableMissing || e.IsColumnMissing;

    void ReCopyDatabase(UniversalSqliteException damage, Action<IDatabaseConnection> work)
    {
        try
        {
            var packaged = File.Exists(_packagedPath) ? File.ReadAllBytes(_packagedPath) : null;
            if (!damage.IsUnreadable && (packaged is null || !WouldHelp(packaged, work))) return;
            Log.Info($"Begin to repair db {dbName}: {damage.Message}");
            SetAside();
            if (packaged is null) return;
            WholeFile.Write(_path, packaged);
            Log.Info("Database recopied.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"IOException while trying to recopy database. message ({e.Message}) stackTrace ({e.StackTrace})");
            if (Storage.IsDiskFull(e)) _mainThread.Post(static () => ShowError("no_room_on_device"));
        }
    }

    /// <summary>
    /// Tries the operation on a copy of the packaged file, so that an incorrect statement does not cause an intact database to be replaced.
    /// </summary>
    bool WouldHelp(byte[] packaged, Action<IDatabaseConnection> work)
    {
        var trial = _path + ".trial";
        Directory.CreateDirectory(Path.GetDirectoryName(trial)!);
        try
        {
            File.WriteAllBytes(trial, packaged);
            using var connection = _device.Open(trial);
            work(connection);
            return true;
        }
        catch (DatabaseException)
        {
            return false;
        }
        finally
        {
            WholeFile.Discard(trial);
        }
    }

    void SetAside()
    {
        var (folder, name) = (new FileStorage(Path.GetDirectoryName(_path)!), Path.GetFileName(_path));
        if (new FileInfo(_path) is { Exists: true, Length: > 0 }) folder.SetAside(name);
        folder.SetAside(name + JournalEnding);
    }
}
