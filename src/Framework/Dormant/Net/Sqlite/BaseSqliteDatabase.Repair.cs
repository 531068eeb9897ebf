namespace Spindrift.Dormant;

// A damaged file is kept aside, and the packaged one takes its place. It all happens on the thread that found the damage.
public partial class BaseSqliteDatabase
{
    /// <summary>Beside a database while it is written, and after a kill. It must never meet another file than its own.</summary>
    public const string JournalEnding = "-journal";

    volatile bool _isRecopyAllowed = true;

    public void SetRecopyMode(bool allowed) => _isRecopyAllowed = allowed;

    /// <summary>A file that can only be read is not damaged: all that it holds is still there.</summary>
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

    /// <summary>Tries the work on a copy: a statement that names the wrong table must not cost the player a sound file.</summary>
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
