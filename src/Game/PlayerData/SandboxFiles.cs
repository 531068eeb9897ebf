namespace Spindrift.PlayerData;

/// <summary>
/// Gameplay's own files next to the preferences. They are written on a worker thread, since this happens while a run begins or ends. Only
/// plain file names are allowed, so that no path can leave the folder.
/// </summary>
public sealed class SandboxFiles : ISandboxFileStorage
{
    readonly Dictionary<string, string> _unwritten = [];

    static IStorage Storage => Game.Current.Devices.Storage;

    public bool Exists(string file) => _unwritten.ContainsKey(file) || Storage.Exists(Plain(file));

    public string ReadAllText(string file) =>
        _unwritten.GetValueOrDefault(file) ?? Storage.Read(Plain(file)) ?? throw new FileNotFoundException("There is no such file", file);

    /// <summary>Writes a file. If the disk refuses, the contents can still be read until the game ends.</summary>
    public void WriteAllText(string file, string contents)
    {
        _unwritten[Plain(file)] = contents;
        FileTurns.Later(file, () => TryWrite(file, contents), isWritten =>
        {
            if (isWritten && ReferenceEquals(_unwritten.GetValueOrDefault(file), contents)) _unwritten.Remove(file);
        });
    }

    public void Delete(string file) => Remove(file, Storage.Delete);

    public void SetAside(string file) => Remove(file, Storage.SetAside);

    static bool TryWrite(string file, string contents)
    {
        try
        {
            Storage.Write(file, contents);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} could not be written: {e.Message}");
            return false;
        }
    }

    void Remove(string file, Action<string> remove)
    {
        _unwritten.Remove(Plain(file));
        FileTurns.Now(file, () => remove(file));
    }

    static string Plain(string file) =>
        file is not ("" or "." or "..") && !file.AsSpan().ContainsAny('/', '\\', ':')
            ? file
            : throw new ArgumentException($"\"{file}\" is no plain file name", nameof(file));
}
