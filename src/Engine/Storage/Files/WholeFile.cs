namespace Spindrift.Engine;

/// <summary>
/// Replaces files in one step. Whatever happens during a write, be it the end of the process, the old file or the new one is there
/// afterwards, whole. Any thread may write.
/// </summary>
public static class WholeFile
{
    /// <summary>The new content grows here. A file of that name is the rest of a write that never ended, and nobody reads it.</summary>
    const string Beside = ".new";

    /// <summary>Two threads that write the same file take turns; others rarely meet.</summary>
    static readonly Lock[] s_turns = [.. Enumerable.Range(0, 32).Select(static _ => new Lock())];

    public static void Write(string path, ReadOnlySpan<byte> content) => Write(path, content, static (file, bytes) => file.Write(bytes));

    /// <summary>For content that comes in pieces. When the function throws, the old file stays.</summary>
    public static void Write(string path, Action<Stream> fill) => Write(path, fill, static (file, fill) => fill(file));

    /// <summary>Deletes a file that may just as well stay when it cannot be deleted.</summary>
    public static void Discard(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The next write replaces it.
        }
    }

    static void Write<T>(string path, T content, Action<Stream, T> write) where T : allows ref struct
    {
        var beside = path + Beside;
        lock (s_turns[(uint)path.GetHashCode() % s_turns.Length])
        {
            try
            {
                using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
                {
                    write(file, content);
                    file.Flush(flushToDisk: true);
                }
                File.Move(beside, path, overwrite: true);
            }
            catch
            {
                Discard(beside);            // on a full disk it would only take up room
                throw;
            }
        }
    }
}
