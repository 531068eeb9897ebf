using System.Text;

namespace Spindrift.Framework;

/// <summary>
/// Appends lines to a file on its own thread, so that logging never waits for the disk. Lines may be added from any thread.
/// </summary>
public sealed class WriterThread(string path)
{
    /// <summary>How long quitting the game waits for a disk that does not respond.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10);

    readonly List<string> _queue = [];
    Thread? _thread;
    bool _isStopped;

    /// <summary>Opens the file and starts writing. Throws if the file cannot be opened.</summary>
    public void Start()
    {
        var file = new StreamWriter(new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite), Encoding.UTF8);
        _thread = new Thread(() => Run(file)) { IsBackground = true, Name = "Log file" };
        _thread.Start();
    }

    public void Append(string s)
    {
        lock (_queue)
        {
            if (_isStopped) return;
            _queue.Add(s);
            Monitor.Pulse(_queue);
        }
    }

    /// <summary>Waits until all lines are written and the file is closed.</summary>
    public void Stop()
    {
        TakeNoMore();
        _thread?.Join(s_patience);
    }

    void TakeNoMore()
    {
        lock (_queue)
        {
            _isStopped = true;
            Monitor.Pulse(_queue);
        }
    }

    void Run(StreamWriter file)
    {
        try
        {
            using (file)
            {
                while (NextBatch() is { Length: > 0 } batch)
                {
                    foreach (var line in batch) file.WriteLine(line);
                    file.Flush();
                }
                file.Write($"{file.NewLine}Logging complete.");
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            TakeNoMore();
            Log.Warning($"{Path.GetFileName(path)} is not written any further: {e.Message}");
        }
    }

    /// <summary>Waits for lines to write. The result is empty when writing should end.</summary>
    string[] NextBatch()
    {
        lock (_queue)
        {
            while (_queue.Count == 0 && !_isStopped) Monitor.Wait(_queue);
            string[] batch = [.. _queue];
            _queue.Clear();
            return batch;
        }
    }
}
