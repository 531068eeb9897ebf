namespace Spindrift.Engine;

/// <summary>Keeps files in memory, for tests and simulations.</summary>
public sealed class MemoryStorage : IStorage
{
    readonly Dictionary<string, byte[]> _files = [];

    /// <summary>Whether writes fail as on a full disk.</summary>
    public bool IsFull { get; set; }

    /// <summary>The content of a file as text.</summary>
    public string this[string name]
    {
        get => this.Read(name) ?? throw Missing(name);
        set => this.Write(name, value);
    }

    /// <summary>A copy of all files as they are at one moment, even if other threads are writing.</summary>
    public MemoryStorage Copy()
    {
        var copy = new MemoryStorage();
        lock (_files)
            foreach (var (name, content) in _files) copy._files[name] = content;
        return copy;
    }

    public bool Exists(string name)
    {
        lock (_files) return _files.ContainsKey(Storage.Checked(name));
    }

    public byte[]? ReadBytes(string name)
    {
        lock (_files) return _files.TryGetValue(Storage.Checked(name), out var content) ? [.. content] : null;
    }

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        if (IsFull) throw new IOException("No space left on device", OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28);
        lock (_files) _files[Storage.Checked(name)] = content.ToArray();
    }

    public void Move(string name, string newName)
    {
        var target = Storage.Checked(newName);
        lock (_files) _files[target] = _files.Remove(Storage.Checked(name), out var content) ? content : throw Missing(name);
    }

    public void Delete(string name)
    {
        lock (_files) _files.Remove(Storage.Checked(name));
    }

    public IEnumerable<string> Names()
    {
        lock (_files) return [.. _files.Keys];
    }

    static FileNotFoundException Missing(string name) => new($"There is no {name}", name);
}
