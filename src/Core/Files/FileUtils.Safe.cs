namespace Spindrift.Core;

/// <summary>For files that may as well be missing: what goes wrong here is nobody's concern.</summary>
public partial class FileUtils
{
    public void SafeDelete(string path) => Try(() => DeleteFile(path));

    public void SafeMove(string source, string destination) => Try(() => MoveFile(source, destination));

    /// <summary>Null for a file that is missing or cannot be read.</summary>
    public string? SafeReadAllText(string path)
    {
        string? text = null;
        Try(() => text = FileExists(path) ? ReadAllText(path) : null);
        return text;
    }

    /// <summary>The old text stays when the new one cannot be written.</summary>
    public void SafeWriteAllText(string destination, string text) => Try(() => WriteAllText(destination, text));

    /// <summary>Copies a file from folder to folder, over one of the same name.</summary>
    public void SafeCopy(string sourceDirectory, string destinationDirectory, string fileName) => Try(() =>
    {
        if (PathTools.Inside(sourceDirectory, fileName) is { } source && PathTools.Inside(destinationDirectory, fileName) is { } destination)
            WriteAllBytes(destination, ReadAllBytes(source));
    });

    static void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception)
        {
            // That is the promise.
        }
    }
}
