using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Chooses the folder for the files that the game writes, once per game.</summary>
public static class PersistentDataPathProvider
{
    sealed class State
    {
        public readonly string[] Paths = Choose(Game.Current.Devices.Machine);
    }

    public static string persistentDataPath => persistentDataPaths[0];

    /// <summary>All folders that the game could write to, the best one first. Files of earlier versions may be in any of them.</summary>
    public static IReadOnlyList<string> persistentDataPaths => Game.Shared<State>().Paths;

    /// <summary>Whether the game can write to a folder, tested by creating a file and a folder there.</summary>
    public static bool IsDirectoryWritable(string path)
    {
        if (!Directory.Exists(path)) return false;
        var trial = Path.Combine(path, Path.GetRandomFileName());
        try
        {
            File.WriteAllBytes(trial, [123]);
            File.Delete(trial);
            Directory.CreateDirectory(trial);
            Directory.Delete(trial);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static string[] Choose(IMachine machine)
    {
        string[] writable = [.. machine.OtherWritableFolders.Prepend(machine.WritableFolder).Where(IsDirectoryWritable)];
        return writable.Length > 0 ? writable : [machine.WritableFolder];
    }
}
