namespace Spindrift.Engine;

/// <summary>
/// Replaces files in one step. If a write is interrupted, even by the end of the process, either
/// the old or the new file is there afterwards, whole. Any thread may write.
/// </summary>
public static class WholeFile
{
    /// <summary>
    /// Ending of the file to which new content is written first. A leftover one comes from an interrupted write and is ignored.
    /// </summary>
    const string Beside = ".new";

    /// <summary>Threads that write the same file wait for each other; others rarely have to.</summary>
    static readonly Lock[] s_turns = [.. Enumerable.Range(0, 32).Select(static _ => new Lock())];

    public static void Write(string path, ReadOnlySpan<byte> content) => Write(path, content, static (file, bytes) => file.Write(bytes));

    /// <summary>Writes a file piece by piece. When the function throws, the old file stays.</summary>
    public static void Write(string path, Action<Stream> fill) => Write(path, fill, static (file, fill) => fill(file));

    /// <summary>Deletes a file if possible; failing to do so does no harm.</summary>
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
