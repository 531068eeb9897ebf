namespace Spindrift.Tests;

/// <summary>Files in memory on a disk that a test can watch, slow down or fill up.</summary>
sealed class WatchedStorage(MemoryStorage? files = null) : IStorage
{
    readonly Lock _turn = new();

    public MemoryStorage Files { get; } = files ?? new MemoryStorage();

    /// <summary>
    /// Called with the file's name before each write, move and deletion, on the thread that does it. It may wait or throw.
    /// </summary>
    public Action<string>? Before { get; set; }

    /// <summary>Called after each of them, before the next one.</summary>
    public Action? After { get; set; }

    /// <summary>Writes are refused as the system does it.</summary>
    public bool IsFull { get; set; }

    public bool Exists(string name) => Files.Exists(name);

    public byte[]? ReadBytes(string name) => Files.ReadBytes(name);

    public IEnumerable<string> Names() => Files.Names();

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        if (IsFull) throw new IOException("No space left on device", OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28);
        var bytes = content.ToArray();
        Change(name, () => Files.Write(name, bytes));
    }

    public void Move(string name, string newName) => Change(name, () => Files.Move(name, newName));

    public void Delete(string name) => Change(name, () => Files.Delete(name));

    void Change(string name, Action change)
    {
        Before?.Invoke(name);
        lock (_turn)
        {
            change();
            After?.Invoke();
        }
    }
}
