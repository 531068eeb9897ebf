/*
 * Wipes the player's progress: first through the game's own storage, then file by file in each
 * persistent data folder. The databases are closed before anything is deleted. Failures are logged
 * and reported as false by the helpers, and the wipe ignores those results and goes on.
 */
namespace Spindrift.Lobby;

/// <summary>Which files hold the player's progress, and how they are wiped.</summary>
public static class ClearProgress
{
    public static readonly IReadOnlyList<string> ProgressFileNames =
    [
        "ud.json", "ud.json.tmp", "userprofile.json", "userprofile.json.tmp", "events.txt", "unsynced.json", "levels.json",
        "gems.sqlite", "events.sqlite", "unsynced.sqlite",
    ];

    public static readonly IReadOnlyList<string> ProgressFolderNames = ["levels"];

    /// <summary>What a write that never ended leaves behind.</summary>
    const string Unfinished = ".new";

    /// <summary>A file that stays is logged, and keeps no other from going.</summary>
    public static void DeleteProgressFilesAcrossPaths()
    {
        // An open database could keep its file locked or write to it again.
        SqliteDatabaseManager.Instance.CloseAllDatabases();
        foreach (var name in ProgressFileNames) Try(name, () => Saving.Erase(name));

        // They were made to the measure of the player who goes.
        var storage = Game.Current.Devices.Storage;
        // The list is copied first, because deleting changes the storage being enumerated.
        foreach (var name in storage.Names().Where(GeneratedLevelStorage.IsFileName).ToList()) Try(name, () => storage.Delete(name));

        // An empty path would make the names relative, and files in the working directory would be
        // deleted.
        foreach (var directory in PersistentDataPathProvider.persistentDataPaths.Where(static path => path != ""))
        {
            foreach (var name in ProgressFileNames)
            {
                DeleteAndVerify(Path.Combine(directory, name));
                DeleteAndVerify(Path.Combine(directory, name + Unfinished));
                DeleteAndVerify(Path.Combine(directory, name + BaseSqliteDatabase.JournalEnding));
            }
            foreach (var name in ProgressFolderNames) DeleteFolderAndVerify(Path.Combine(directory, name));
        }
    }

    /// <summary>
    /// Judges by whether the file exists afterwards, so one that was never there counts as deleted.
    /// </summary>
    public static bool DeleteAndVerify(string path)
    {
        FileUtils.Instance.SafeDelete(path);
        if (!FileUtils.Instance.FileExists(path)) return true;
        Log.Error($"ClearProgress: this file was not deleted: {path}");
        return false;
    }

    public static bool DeleteFolderAndVerify(string path) => Try(path, () =>
    {
        if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
    });

    /// <summary>
    /// Catches only file and access errors; any other exception passes through and ends the wipe.
    /// </summary>
    static bool Try(string what, Action delete)
    {
        try
        {
            delete();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"ClearProgress: {what} was not deleted: {e.Message}");
            return false;
        }
    }
}
