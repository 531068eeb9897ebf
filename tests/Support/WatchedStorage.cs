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

    /// <summary>Called after each write, move and deletion, before the next one.</summary>
    public Action? After { get; set; }

    /// <summary>Files that are read-only or open in another program: once they exist, they cannot be replaced, moved or deleted.</summary>
    public HashSet<string> Held { get; set; } = [];

    /// <summary>Whether the files in <see cref="Held"/> cannot be read either.</summary>
    public bool HidesHeld { get; set; }

    /// <inheritdoc cref="MemoryStorage.IsFull"/>
    public bool IsFull { get => Files.IsFull; set => Files.IsFull = value; }

    public bool Exists(string name) => Files.Exists(name);

    public byte[]? ReadBytes(string name)
    {
        if (HidesHeld) CheckFree(name);
        return Files.ReadBytes(name);
    }

    public IEnumerable<string> Names() => Files.Names();

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        var bytes = content.ToArray();
        Change(name, () => Files.Write(name, bytes));
    }

    public void Move(string name, string newName) => Change(name, () =>
    {
        CheckFree(newName);
        Files.Move(name, newName);
    });

    public void Delete(string name) => Change(name, () => Files.Delete(name));

    void Change(string name, Action change)
    {
        Before?.Invoke(name);
        lock (_turn)
        {
            CheckFree(name);
            change();
            After?.Invoke();
        }
    }

    void CheckFree(string name)
    {
        if (Held.Contains(name) && Exists(name)) throw new IOException($"{name} is in use");
    }
}
