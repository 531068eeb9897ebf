namespace Spindrift.Core;

/// <summary>Who reads and who writes which file at the moment: many may read one at once, or a single one writes it.</summary>
public sealed class FileAccessProvider
{
    readonly Lock _lock = new();
    readonly Dictionary<string, int> _readingFiles = [];
    readonly HashSet<string> _writingFiles = [];

    /// <summary>False while somebody writes the file. Who is given it gives it back.</summary>
    public bool TakeFileOnReading(string file)
    {
        lock (_lock)
        {
            if (_writingFiles.Contains(file)) return false;
            _readingFiles[file] = _readingFiles.GetValueOrDefault(file) + 1;
            return true;
        }
    }

    /// <summary>False while anybody reads or writes the file. Who is given it gives it back.</summary>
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
