namespace Spindrift.Engine;

/// <summary>
/// Keeps the game's files in a folder. If a write is interrupted, either the old or the new file is
/// there afterwards, whole. A folder in the place of a file is moved aside.
/// </summary>
/// <param name="clock">The clock that the files' write times come from; by default the system's.</param>
public sealed class FileStorage(string folder, TimeProvider? clock = null) : IStorage
{
    public bool Exists(string name) => File.Exists(PathOf(name));

    public byte[]? ReadBytes(string name)
    {
        try
        {
            return Exists(name) ? File.ReadAllBytes(PathOf(name)) : null;
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        var (path, now) = (RoomFor(name), clock?.GetUtcNow());
        WholeFile.Write(path, content);
        if (now is { } time) Date(path, time);
    }

    public void Move(string name, string newName) => File.Move(PathOf(name), RoomFor(newName), overwrite: true);

    public void Delete(string name)
    {
        if (Exists(name)) File.Delete(PathOf(name));
    }

    public IEnumerable<string> Names() => !Directory.Exists(folder) ? []
        : Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(folder, path).Replace('\\', '/'));

    string PathOf(string name) => Path.Combine(folder, Storage.Checked(name));

    string RoomFor(string name)
    {
        var path = PathOf(name);
        Make(Path.GetDirectoryName(path)!);
        if (Directory.Exists(path)) Directory.Move(path, PathOf(Storage.NameAside(name, other => Path.Exists(PathOf(other)))));
        return path;
    }

    static void Date(string path, DateTimeOffset time)
    {
        try
        {
            File.SetLastWriteTimeUtc(path, time.UtcDateTime);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Some disks don't let a program set it. The content is safe.
        }
    }

    /// <summary>Creates a missing folder for its owner alone, since a save also contains what servers know the player by.</summary>
    static void Make(string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
