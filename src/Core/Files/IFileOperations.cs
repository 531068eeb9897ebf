namespace Spindrift.Core;

/// <summary>
/// Works with one data file without blocking the frame. Callbacks come on the main thread in a
/// later frame. Content is a text, an array of bytes, or null.
/// </summary>
public interface IFileOperations
{
    /// <summary>Reads the game's own file, after copying the packaged one if there is none.</summary>
    void ReadFile(Action<object?>? callback);

    void WriteInFile(Action<bool>? callback, object? data);

    /// <summary>
    /// Copies the packaged file to the game's own. Without <paramref name="replace"/> an existing
    /// one stays. The callback gets the content of the game's own file.
    /// </summary>
    void CopyFileToSandbox(Action<bool, object?>? callback, bool replace);

    /// <summary>Whether the file exists. Waits while it is being written.</summary>
    bool Exist();
}
