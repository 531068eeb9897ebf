using System.IO.Enumeration;
using System.Text;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The game's data files: read-only ones that it ships, and those that it writes itself. A new file replaces the old one in
/// one step, and writes keep their order. Any thread may work with full paths; versions belong to the main thread.
/// </summary>
/// <remarks>
/// Paths in the sandbox refer to the game's <see cref="IStorage"/>, which tests keep in memory. What must
/// be a real file (a download, a database, the log) is opened at the same path with the system's own calls;
/// a test that needs both gives its game a <see cref="FileStorage"/> on the machine's folder.
/// </remarks>
public partial class FileUtils
{
    public enum StorageType
    {
        /// <summary>Files that the game ships.</summary>
        bundle = 0,

        /// <summary>Files that it writes.</summary>
        sandbox = 1,
    }

    public enum FileContentType
    {
        binaryData = 0,
        textData = 1,
    }

    sealed class State
    {
        public readonly FileAccessProvider Claims = new();
        public FileUtils Instance = new();
    }

    /// <summary>The implementation in use, which can be replaced.</summary>
    public static FileUtils Instance
    {
        get => Game.Shared<State>().Instance;
        set => Game.Shared<State>().Instance = value;
    }

    public static FileAccessProvider AccessProvider => Game.Shared<State>().Claims;

    static IStorage Stored => Game.Current.Devices.Storage;

    /// <summary>The version of the packaged file that a data file was copied from; -1 when that is unknown.</summary>
    public static int GetFileVersion(string fileName) => Preferences.GetInt(VersionKey(fileName), -1);

    public static void SetFileVersion(string fileName, int version, bool save)
    {
        Preferences.Set(VersionKey(fileName), version);
        if (save) Preferences.Save();
    }

    /// <summary>The full path of a packaged file. The name may contain folders; one that leads out of the storage throws.</summary>
    public static string GetBundlePathToFile(string fileName) => Need(fileName, StorageType.bundle);

    /// <summary>
    /// The full path of a file that the game writes. The name may contain folders; one that leads out of the storage throws.
    /// </summary>
    public static string GetSandBoxPathToFile(string fileName) => Need(fileName, StorageType.sandbox);

    /// <summary>The full path of a file; null for an unknown storage or a name that leads out of it.</summary>
    public static string? GetPathToFile(string fileName, StorageType storageType) => storageType switch
    {
        StorageType.bundle => PathTools.Inside(Game.Current.Devices.Machine.PackagedFolder, fileName),
        StorageType.sandbox => PathTools.Inside(PersistentDataPathProvider.persistentDataPath, fileName),
        _ => null,
    };

    /// <summary>Joins parts of a path. An absolute part discards those before it.</summary>
    public static string PathCombine(params IReadOnlyList<string>? parts) => Path.Combine([.. parts ?? []]);

    public virtual bool FileExists(string path) => StoredName(path) is { } name ? Stored.Exists(name) : File.Exists(path);

    public virtual string ReadAllText(string path) => TextOf(ReadAllBytes(path));

    public virtual byte[] ReadAllBytes(string path) => StoredName(path) is { } name
        ? Stored.ReadBytes(name) ?? throw new FileNotFoundException($"There is no {name}", path)
        : File.ReadAllBytes(path);

    public virtual void WriteAllText(string path, string text) => WriteAllBytes(path, Encoding.UTF8.GetBytes(text));

    public virtual void WriteAllBytes(string path, byte[] content)
    {
        if (StoredName(path) is { } name) FileTurns.Now(Path.GetFullPath(path), () => Stored.Write(name, content));
        else WholeFile.Write(path, content);
    }

    public virtual void DeleteFile(string path)
    {
        if (StoredName(path) is { } name) FileTurns.Now(Path.GetFullPath(path), () => Stored.Delete(name));
        else File.Delete(path);
    }

    /// <summary>Moves a file. Throws when the destination exists.</summary>
    public virtual void MoveFile(string source, string destination)
    {
        var (from, to) = (StoredName(source), StoredName(destination));
        if (from != null) FileTurns.Now(Path.GetFullPath(source), static () => { });
        if (to != null) FileTurns.Now(Path.GetFullPath(destination), static () => { });
        if (FileExists(destination)) throw new IOException($"{Path.GetFileName(destination)} is there already");
        if (from != null && to != null) Stored.Move(from, to);
        else if (from is null && to is null) File.Move(source, destination);
        else
        {
            WriteAllBytes(destination, ReadAllBytes(source));
            DeleteFile(source);
        }
    }

    /// <summary>
    /// The files of a folder that match the patterns, pattern by pattern. A file that matches two of them is listed twice.
    /// </summary>
    public List<string> GetFiles(string directory, IEnumerable<string> patterns)
    {
        if (StoredName(Path.Combine(directory, "*")) is not { } all)
            return [.. patterns.SelectMany(pattern => Directory.GetFiles(directory, pattern))];
        var folder = all[..^1];
        var names = Stored.Names().Where(name => name.StartsWith(folder, StringComparison.Ordinal)).Select(name => name[folder.Length..])
            .Where(static name => !name.Contains('/')).Order(StringComparer.Ordinal).ToList();
        return
        [
            .. from pattern in patterns
               from name in names
               where FileSystemName.MatchesWin32Expression(FileSystemName.TranslateWin32Expression(pattern), name, ignoreCase: false)
               select Path.Combine(directory, name),
        ];
    }

    /// <summary>The path with the letter case that it has on the disk. A path that does not exist is returned unchanged.</summary>
    public string GetExactPathName(string path)
    {
        if (!Path.Exists(path)) return path;
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is not { } parent) return path.ToUpperInvariant();
        var name = Path.GetFileName(Path.TrimEndingDirectorySeparator(path));
        var entries = Directory.EnumerateFileSystemEntries(parent).Select(static entry => Path.GetFileName(entry)!).ToList();
        var exact = entries.Contains(name) ? name : entries.Find(entry => entry.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? name;
        return Path.Combine(GetExactPathName(parent), exact);
    }

    internal static string TextOf(byte[] content)
    {
        using var text = new StreamReader(new MemoryStream(content));
        return text.ReadToEnd();
    }

    /// <summary>The name of a path within the game's storage; null for one outside of the sandbox.</summary>
    static string? StoredName(string path) =>
        Game.IsRunning ? PathTools.NameInside(PersistentDataPathProvider.persistentDataPath, path) : null;

    static string Need(string fileName, StorageType storageType) =>
        GetPathToFile(fileName, storageType) ?? throw new ArgumentException($"\"{fileName}\" leads out of the game's files", nameof(fileName));

    internal static string VersionKey(string fileName) => $"{fileName}_version";
}
