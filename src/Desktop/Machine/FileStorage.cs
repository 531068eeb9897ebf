using System.Text;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// Keeps the game's files in a folder. Whatever happens during a write, the old file or the new one is there afterwards, whole.
/// </summary>
public sealed class FileStorage(string folder) : IStorage
{
    /// <summary>Bytes that are no text make a file unreadable instead of turning into question marks.</summary>
    static readonly UTF8Encoding s_strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public string? Read(string name)
    {
        try
        {
            return File.ReadAllText(PathOf(name), s_strict);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    public void Write(string name, string text)
    {
        Directory.CreateDirectory(folder);
        WholeFile.Write(PathOf(name), s_strict.GetBytes(text));
    }

    public void Delete(string name)
    {
        if (File.Exists(PathOf(name))) File.Delete(PathOf(name));
    }

    public void SetAside(string name)
    {
        var (path, number) = (PathOf(name), 1);
        while (File.Exists($"{path}.broken{number}")) number++;
        if (File.Exists(path)) File.Move(path, $"{path}.broken{number}");
    }

    string PathOf(string name) => Path.Combine(folder, name);
}
