using System.Text;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The game's data files: read-only ones that it ships, and those that it writes itself. Whatever is written replaces the old
/// file in one step. Any thread may work with full paths; versions belong to the main thread.
/// </summary>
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

    /// <summary>Another implementation may take its place.</summary>
    public static FileUtils Instance
    {
        get => Game.Shared<State>().Instance;
        set => Game.Shared<State>().Instance = value;
    }

    public static FileAccessProvider AccessProvider => Game.Shared<State>().Claims;

    /// <summary>Which packaged version a data file came from; -1 when that is unknown.</summary>
    public static int GetFileVersion(string fileName) => Preferences.GetInt(VersionKey(fileName), -1);

    public static void SetFileVersion(string fileName, int version, bool save)
    {
        Preferences.Set(VersionKey(fileName), version);
        if (save) Preferences.Save();
    }

    /// <summary>The name may lead into folders, but not out of the storage: that throws.</summary>
    public static string GetBundlePathToFile(string fileName) => Need(fileName, StorageType.bundle);

    /// <summary>The name may lead into folders, which their owner makes, but not out of the storage: that throws.</summary>
    public static string GetSandBoxPathToFile(string fileName) => Need(fileName, StorageType.sandbox);

    /// <summary>Null when there is no such storage, or when the name leads out of it.</summary>
    public static string? GetPathToFile(string fileName, StorageType storageType) => storageType switch
    {
        StorageType.bundle => PathTools.Inside(Game.Current.Devices.Machine.PackagedFolder, fileName),
        StorageType.sandbox => PathTools.Inside(PersistentDataPathProvider.persistentDataPath, fileName),
        _ => null,
    };

    /// <summary>An absolute part begins anew.</summary>
    public static string PathCombine(params IReadOnlyList<string>? parts) => Path.Combine([.. parts ?? []]);

    public virtual bool FileExists(string path) => File.Exists(path);

    public virtual string ReadAllText(string path) => File.ReadAllText(path);

    public virtual byte[] ReadAllBytes(string path) => File.ReadAllBytes(path);

    public virtual void WriteAllText(string path, string text) => WholeFile.Write(path, Encoding.UTF8.GetBytes(text));

    public virtual void WriteAllBytes(string path, byte[] content) => WholeFile.Write(path, content);

    public virtual void DeleteFile(string path) => File.Delete(path);

    /// <summary>Fails when there is something at the destination.</summary>
    public virtual void MoveFile(string source, string destination) => File.Move(source, destination);

    /// <summary>For each pattern in turn the files of the folder that match it. One that matches two of them is there twice.</summary>
    public List<string> GetFiles(string directory, IEnumerable<string> patterns)
    {
        var files = new List<string>();
        foreach (var pattern in patterns) files.AddRange(Directory.GetFiles(directory, pattern));
        return files;
    }

    /// <summary>The path as it is spelled on the disk, or as it was given when it leads nowhere.</summary>
    public string GetExactPathName(string path)
    {
        if (!Path.Exists(path)) return path;
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is not { } parent) return path.ToUpperInvariant();
        var name = Path.GetFileName(Path.TrimEndingDirectorySeparator(path));
        var entries = Directory.EnumerateFileSystemEntries(parent).Select(static entry => Path.GetFileName(entry)!).ToList();
        var exact = entries.Contains(name) ? name : entries.Find(entry => entry.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? name;
        return Path.Combine(GetExactPathName(parent), exact);
    }

    static string Need(string fileName, StorageType storageType) =>
        GetPathToFile(fileName, storageType) ?? throw new ArgumentException($"\"{fileName}\" leads out of the game's files", nameof(fileName));

    static string VersionKey(string fileName) => $"{fileName}_version";
}
