using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Updates the stored version of a file in the game's own folder if it lies between two others.</summary>
sealed class FileMigration(int oldest, int latest, string file, int next, bool movesVersion, bool savesAtOnce)
{
    int _found = -1;

    internal static string TempNameOf(string file) => $"{file}Temp";

    internal static void Remove(string file) => FileUtils.Instance.SafeDelete(FileUtils.GetSandBoxPathToFile(file));

    /// <summary>Whether the file exists in one of the versions to be updated.</summary>
    internal bool IsDue()
    {
        if (!FileUtils.Instance.FileExists(FileUtils.GetSandBoxPathToFile(file))) return false;
        _found = FileUtils.GetFileVersion(file);
        return _found >= oldest && _found <= latest;
    }

    internal bool Apply()
    {
        if (movesVersion && _found < next) FileUtils.SetFileVersion(file, next, savesAtOnce);
        return true;
    }
}
