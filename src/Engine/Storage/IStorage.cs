using System.Collections.Concurrent;

namespace Spindrift.Engine;

/// <summary>
/// The files that the engine itself keeps. A write replaces the old file in one step or leaves it as it was. Different files
/// may be written on different threads at once.
/// </summary>
public interface IStorage
{
    /// <summary>The whole file, or null when there is none.</summary>
    string? Read(string name);

    void Write(string name, string text);

    /// <summary>Does nothing when there is no such file.</summary>
    void Delete(string name);

    /// <summary>Puts a file that cannot be read out of the way, so that nothing in it is lost.</summary>
    void SetAside(string name);
}

public sealed class MemoryStorage : IStorage
{
    public ConcurrentDictionary<string, string> Files { get; } = [];

    public string? Read(string name) => Files.GetValueOrDefault(name);

    public void Write(string name, string text) => Files[name] = text;

    public void Delete(string name) => Files.TryRemove(name, out _);

    public void SetAside(string name)
    {
        if (Files.TryRemove(name, out var text)) Files[name + ".broken"] = text;
    }
}
