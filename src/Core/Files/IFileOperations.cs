namespace Spindrift.Core;

/// <summary>
/// Works with one data file without holding up the frame; the callbacks come on the main thread in a later one. Content is a text,
/// an array of bytes, or nothing.
/// </summary>
public interface IFileOperations
{
    /// <summary>A file that the game has not written yet is copied from the packaged one first. False: there is no such storage.</summary>
    void ReadFile(Action<object?>? callback);

    void WriteInFile(Action<bool>? callback, object? data);

    /// <summary>Hands over what the game's own file holds then. Unless told to replace it, an existing one stays as it is.</summary>
    void CopyFileToSandbox(Action<bool, object?>? callback, bool replace);

    /// <summary>Waits for whoever writes the file.</summary>
    bool Exist();
}
