using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Chooses where the game writes its files, once a game.</summary>
public static class PersistentDataPathProvider
{
    sealed class State
    {
        public readonly string[] Paths = Choose(Game.Current.Devices.Machine);
    }

    public static string persistentDataPath => persistentDataPaths[0];

    /// <summary>Everywhere that it could write, the best place first. Files of earlier versions may lie in any of them.</summary>
    public static IReadOnlyList<string> persistentDataPaths => Game.Shared<State>().Paths;

    /// <summary>Finds out by making a file and a folder there.</summary>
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
