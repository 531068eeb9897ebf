using Spindrift.Engagement;
using Spindrift.Lobby;

namespace Spindrift.App;

/// <summary>Does what the last launch has left for this one, once, before anything opens the player's files.</summary>
public sealed class StartCommandsLoadingStage : LoadingStage
{
    const string FileName = "start_actions.json";

    static IEnumerable<string> Files =>
        PersistentDataPathProvider.persistentDataPaths.Where(static path => path != "").Select(static path => Path.Combine(path, FileName));

    /// <summary>The next launch begins with a new player.</summary>
    public static void QueueClearProgress()
    {
        foreach (var file in Files) FileUtils.Instance.SafeWriteAllText(file, $$"""[{"action":"{{ClearProgressAction.Name}}"}]""");
    }

    public override void StartStage()
    {
        HashSet<string> actions = [];
        foreach (var file in Files.Where(FileUtils.Instance.FileExists))
        {
            var listed = Read(file);
            // One that stayed would wipe the progress at every launch.
            if (ClearProgress.DeleteAndVerify(file)) actions.UnionWith(listed);
        }
        if (actions.Contains(ClearProgressAction.Name)) ClearProgressAction.Execute();
        OnStageFinished();
    }

    static string[] Read(string file)
    {
        try
        {
            var commands = RecordJson.Read<Commands>($$"""{"all":{{FileUtils.Instance.ReadAllText(file)}}}""");
            return [.. commands?.all.Select(static command => command.action) ?? []];
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FileName} cannot be read: {e.Message}");
            return [];
        }
    }

    sealed class Commands
    {
        public List<Command> all = [];
    }

    sealed class Command
    {
        public string action = "";
    }
}

/// <summary>Wipes the player's files, every preference, and the reminders that the device still holds for them.</summary>
public static class ClearProgressAction
{
    public const string Name = "clear_progress";

    public static void Execute()
    {
        ClearProgress.DeleteProgressFilesAcrossPaths();
        LocalNotification.ClearNotifications();
        Preferences.DeleteAll();
        Saving.Now();
    }
}
