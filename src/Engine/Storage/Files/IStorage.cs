namespace Spindrift.Engine;

/// <summary>
/// The files that the game writes. Names may lead into folders ("bundles/a.bin"), which are made as needed; one that leads out
/// throws. Each call happens in one step or not at all, and any thread may make it.
/// </summary>
public interface IStorage
{
    bool Exists(string name);

    /// <summary>The whole file, or null when there is none.</summary>
    byte[]? ReadBytes(string name);

    void Write(string name, ReadOnlySpan<byte> content);

    /// <summary>Replaces what is there. Throws when there is no such file.</summary>
    void Move(string name, string newName);

    /// <summary>Does nothing when there is no such file.</summary>
    void Delete(string name);

    /// <summary>Of all files, those in folders too, in no order.</summary>
    IEnumerable<string> Names();
}
