using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// Writes the game's log to the terminal, information to its output and everything worse to its errors, and into a file. Both are
/// written beside the game: a terminal may be held or gone, a disk full or asleep.
/// </summary>
public sealed class ConsoleLog : ILogDevice, IDisposable
{
    /// <summary>How long the end of the game waits for each of the two.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(3);

    readonly Queue _terminal = new(), _disk = new();
    LogFile? _file;

    /// <summary>From here on the file gets what the terminal does, notices too.</summary>
    public void KeepIn(LogFile file)
    {
        _file = file;
        _disk.Add(file.Begin);
        Notice.Told += text => file.Write(LogLevel.Error, text);
    }

    public void Write(in LogLine line)
    {
        var kept = line;
        _terminal.Add(() => Print(kept));
        if (_file is { } file) _disk.Add(() => file.Write(kept));
    }

    /// <summary>Returns when all is written. What comes later may be lost.</summary>
    public void Dispose()
    {
        _disk.Finish(s_patience);
        _terminal.Finish(s_patience);
    }

    static void Print(in LogLine line)
    {
        try
        {
            if (line.Level == LogLevel.Log)
            {
                Console.Out.WriteLine(line.Text);
                return;
            }
            Console.Error.WriteLine(line.Level == LogLevel.Warning ? $"warning: {line.Text}" : $"error: {line.Text}");
            if (line.Level == LogLevel.Exception && line.Stack != null) Console.Error.WriteLine(line.Stack);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The terminal has been closed.
        }
    }

    /// <summary>Does one thing after the other on the pool's threads.</summary>
    sealed class Queue
    {
        /// <summary>What comes on top of these is lost.</summary>
        const int Longest = 10_000;

        readonly Lock _turn = new();
        Task _last = Task.CompletedTask;
        int _length;

        internal void Add(Action work)
        {
            lock (_turn)
            {
                if (_length == Longest) return;
                Interlocked.Increment(ref _length);
                _last = _last.ContinueWith(
                    _ =>
                    {
                        work();
                        Interlocked.Decrement(ref _length);
                    },
                    TaskScheduler.Default);
            }
        }

        internal void Finish(TimeSpan patience)
        {
            Task last;
            lock (_turn) last = _last;
            Task.WaitAny([last], patience);
        }
    }
}
