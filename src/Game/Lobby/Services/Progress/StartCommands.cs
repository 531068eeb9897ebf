namespace Spindrift.Lobby;

/// <summary>Actions that are stored in one launch and carried out by the next, before anything opens the player's files.</summary>
public static class StartCommands
{
    /// <summary>The next launch deletes the progress and starts with a new player.</summary>
    public const string ClearProgress = "clear_progress";

    const string FileName = "start_actions.json";

    static IEnumerable<string> Files =>
        PersistentDataPathProvider.persistentDataPaths.Where(static path => path != "").Select(static path => Path.Combine(path, FileName));

    public static void Queue(string action)
    {
        foreach (var file in Files) FileUtils.Instance.SafeWriteAllText(file, $$"""[{"action":"{{action}}"}]""");
    }

    /// <summary>Returns the stored actions and deletes them.</summary>
    public static IReadOnlySet<string> Take()
    {
        HashSet<string> actions = [];
        foreach (var file in Files.Where(FileUtils.Instance.FileExists))
        {
            var listed = Read(file);
            // If its file remained, the action would delete the progress at every launch.
            if (Lobby.ClearProgress.DeleteAndVerify(file)) actions.UnionWith(listed);
        }
        return actions;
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
