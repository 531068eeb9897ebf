namespace Spindrift.Engine;

/// <summary>
/// The files that the game writes. Names may contain folders ("bundles/a.bin"), which are made as needed; a
/// name that leads outside throws. Each call happens completely or not at all. Any thread may call.
/// </summary>
public interface IStorage
{
    bool Exists(string name);

    /// <summary>The content of a file, or null when there is none.</summary>
    byte[]? ReadBytes(string name);

    void Write(string name, ReadOnlySpan<byte> content);

    /// <summary>Renames a file and replaces one of the new name. Throws when there is no such file.</summary>
    void Move(string name, string newName);

    /// <summary>Deletes a file if it exists.</summary>
    void Delete(string name);

    /// <summary>The names of all files, including those in folders, in no particular order.</summary>
    IEnumerable<string> Names();
}
