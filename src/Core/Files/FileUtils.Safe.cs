namespace Spindrift.Core;

/// <summary>Operations on files that may be missing. Failures are ignored.</summary>
public partial class FileUtils
{
    public void SafeDelete(string path) => Try(() => DeleteFile(path));

    public void SafeMove(string source, string destination) => Try(() => MoveFile(source, destination));

    /// <summary>The text of a file; null when it is missing or cannot be read.</summary>
    public string? SafeReadAllText(string path)
    {
        string? text = null;
        Try(() => text = FileExists(path) ? ReadAllText(path) : null);
        return text;
    }

    /// <summary>Writes a text. If that fails, the old one stays.</summary>
    public void SafeWriteAllText(string destination, string text) => Try(() => WriteAllText(destination, text));

    /// <summary>Copies a file from one folder to another, replacing one of the same name.</summary>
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
            // Failures are ignored on purpose.
        }
    }
}
