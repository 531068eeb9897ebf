namespace Spindrift.Lobby;

/// <summary>Deletes the player's progress, and lists the files that hold it. The component is used by a button for developers.</summary>
public sealed class ClearProgress : Component
{
    /// <summary>The files with the reminders that were scheduled on the device, and with the products of the player's test group.</summary>
    public const string RemindersFile = "relevant_notifications.json", GroupProductsFile = "focus_group_products.json";

    public static readonly IReadOnlyList<string> ProgressFileNames =
    [
        "ud.json", "ud.json.tmp", "userprofile.json", "userprofile.json.tmp", "events.txt", "unsynced.json", "levels.json",
        "gems.sqlite", "events.sqlite", "unsynced.sqlite", RemindersFile, GroupProductsFile,
    ];

    public static readonly IReadOnlyList<string> ProgressFolderNames = ["levels"];

    /// <summary>The ending of a file whose writing was interrupted.</summary>
    const string Unfinished = ".new";

    /// <summary>The ending of a database's journal.</summary>
    const string Journal = "-journal";

    /// <summary>Whether the object is kept in builds without the debug interface.</summary>
    public bool doNotDestroy;

    public static void CleanClick() => Clean(quitApp: true);

    /// <summary>Deletes the progress at the next launch, including what is played until then. Errors are logged.</summary>
    /// <param name="quitApp">
    /// Whether to quit the game now and delete nothing before the next launch. Otherwise the progress is also deleted at once.
    /// </param>
    public static void Clean(bool quitApp)
    {
        if (quitApp)
        {
            StartCommands.Queue(StartCommands.ClearProgress);
            ApplicationHelper.Quit();
            return;
        }
        ProgressWipeGuard.Begin();
        try
        {
            ResetInMemoryProgress();
            ClearLocalProgress();
            Preferences.Save();
            ClearDatabases();
            StartCommands.Queue(StartCommands.ClearProgress);
        }
        catch (Exception e)
        {
            Log.Error($"ClearProgress: the wipe failed: {e}");
        }
        finally
        {
            ProgressWipeGuard.End();
        }
    }

    public static void ResetInMemoryProgress()
    {
        try
        {
            D.I<AbstractGEManager>()?.getUserDataManager()?.ResetAllProgress();
        }
        catch (Exception e)
        {
            Log.Warning($"ClearProgress: ResetInMemoryProgress failed: {e.Message}");
        }
    }

    public static void ClearLocalProgress() => Preferences.DeleteAll();

    /// <summary>Deletes the databases together with all other files of the progress. They are closed first.</summary>
    public static void ClearDatabases() => DeleteProgressFilesAcrossPaths();

    /// <summary>Deletes all files that hold progress. A file that cannot be deleted is logged, and the others are still deleted.</summary>
    public static void DeleteProgressFilesAcrossPaths()
    {
        ProgressWipeGuard.ReleaseFiles();
        foreach (var name in ProgressFileNames) Try(name, () => Saving.Erase(name));

        // Generated levels were adapted to the player whose progress is deleted.
        var storage = Game.Current.Devices.Storage;
        foreach (var name in storage.Names().Where(GeneratedLevelStorage.IsFileName).ToList()) Try(name, () => storage.Delete(name));

        foreach (var directory in PersistentDataPathProvider.persistentDataPaths.Where(static path => path != ""))
        {
            foreach (var name in ProgressFileNames)
            {
                DeleteAndVerify(Path.Combine(directory, name));
                DeleteAndVerify(Path.Combine(directory, name + Unfinished));
                DeleteAndVerify(Path.Combine(directory, name + Journal));
            }
            foreach (var name in ProgressFolderNames) DeleteFolderAndVerify(Path.Combine(directory, name));
        }
    }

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

    protected override void Start()
    {
        if (!doNotDestroy && !DebugModel.ShowDebugUI) Object.Destroy();
    }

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
