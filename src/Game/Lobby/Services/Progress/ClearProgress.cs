namespace Spindrift.Lobby;

/// <summary>Which files hold the player's progress, and how they are wiped. As a component it stands behind a developer's button.</summary>
public sealed class ClearProgress : Component
{
    /// <summary>The reminders that the device has been given, and the products of the player's test group.</summary>
    public const string RemindersFile = "relevant_notifications.json", GroupProductsFile = "focus_group_products.json";

    public static readonly IReadOnlyList<string> ProgressFileNames =
    [
        "ud.json", "ud.json.tmp", "userprofile.json", "userprofile.json.tmp", "events.txt", "unsynced.json", "levels.json",
        "gems.sqlite", "events.sqlite", "unsynced.sqlite", RemindersFile, GroupProductsFile,
    ];

    public static readonly IReadOnlyList<string> ProgressFolderNames = ["levels"];

    /// <summary>What a write that never ended leaves behind.</summary>
    const string Unfinished = ".new";

    /// <summary>The name of a database's journal ends with it.</summary>
    const string Journal = "-journal";

    /// <summary>It stays, with its object, also in builds without the debug interface.</summary>
    public bool doNotDestroy;

    public static void CleanClick() => Clean(quitApp: true);

    /// <summary>Either way the next launch wipes, also what is played until then. What goes wrong is logged.</summary>
    /// <param name="quitApp">True: the game ends, and nothing is touched now. False: it wipes at once as well.</param>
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

    /// <summary>They are closed, and go with the other files.</summary>
    public static void ClearDatabases() => DeleteProgressFilesAcrossPaths();

    /// <summary>A file that stays is logged, and keeps no other from going.</summary>
    public static void DeleteProgressFilesAcrossPaths()
    {
        ProgressWipeGuard.ReleaseFiles();
        foreach (var name in ProgressFileNames) Try(name, () => Saving.Erase(name));

        // They were made to the measure of the player who goes.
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
