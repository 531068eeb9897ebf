namespace Spindrift.Core;

/// <summary>Keeps track of files in use: several may read a file at once, or only one may write it.</summary>
public sealed class FileAccessProvider
{
    readonly Lock _lock = new();
    readonly Dictionary<string, int> _readingFiles = [];
    readonly HashSet<string> _writingFiles = [];

    /// <summary>Asks to read a file. Returns false while it is being written; after true, the file must be given back.</summary>
    public bool TakeFileOnReading(string file)
    {
        lock (_lock)
        {
            if (_writingFiles.Contains(file)) return false;
            _readingFiles[file] = _readingFiles.GetValueOrDefault(file) + 1;
            return true;
        }
    }

    /// <summary>Asks to write a file. Returns false while it is in use; after true, the file must be given back.</summary>
    public bool TakeFileOnWriting(string file)
    {
        lock (_lock) return !_readingFiles.ContainsKey(file) && _writingFiles.Add(file);
    }

    public void GiveFileFromReading(string file)
    {
        lock (_lock)
        {
            if (!_readingFiles.TryGetValue(file, out var readers)) return;
            if (readers > 1) _readingFiles[file] = readers - 1;
            else _readingFiles.Remove(file);
        }
    }

    public void GiveFileFromWriting(string file)
    {
        lock (_lock) _writingFiles.Remove(file);
    }

    internal T Read<T>(string file, Func<T> work)
    {
        SpinWait.SpinUntil(() => TakeFileOnReading(file));
        try
        {
            return work();
        }
        finally
        {
            GiveFileFromReading(file);
        }
    }

    internal T Write<T>(string file, Func<T> work)
    {
        SpinWait.SpinUntil(() => TakeFileOnWriting(file));
        try
        {
            return work();
        }
        finally
        {
            GiveFileFromWriting(file);
        }
    }
}
