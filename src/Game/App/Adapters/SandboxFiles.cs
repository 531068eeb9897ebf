/*
 * Gives gameplay access to files in the device's storage. Each operation passes the name through
 * Plain first, so a rejected name throws before the storage is reached.
 */
namespace Spindrift.App;

/// <summary>Gameplay's own files beside the preferences. Names are plain: nothing leads out of the folder.</summary>
public sealed class SandboxFiles : ISandboxFileStorage
{
    static IStorage Storage => Game.Current.Devices.Storage;

    public bool Exists(string file) => Storage.Exists(Plain(file));

    /// <summary>
    /// A null from the storage means that the file is missing and becomes an exception.
    /// </summary>
    public string ReadAllText(string file) => Storage.Read(Plain(file)) ?? throw new FileNotFoundException("There is no such file", file);

    public void WriteAllText(string file, string contents) => Storage.Write(Plain(file), contents);

    public void Delete(string file) => Storage.Delete(Plain(file));

    public void SetAside(string file) => Storage.SetAside(Plain(file));

    /// <summary>
    /// Returns "save.dat" unchanged, but throws for "a/b", "..", or an empty name.
    /// </summary>
    static string Plain(string file) =>
        file is not ("" or "." or "..") && !file.AsSpan().ContainsAny('/', '\\', ':')
            ? file
            : throw new ArgumentException($"\"{file}\" is no plain file name", nameof(file));
}
