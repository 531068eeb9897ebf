using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// Writes the game's log to the terminal, with warnings and errors on the error output, and into a file. Both are written on other threads,
/// because a terminal may be paused or closed, and a disk full or asleep.
/// </summary>
public sealed class ConsoleLog : ILogDevice, IDisposable
{
    /// <summary>The longest time that the end of the program waits for the terminal, and for the file.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(3);

    readonly Queue _terminal = new(), _disk = new();
    LogFile? _file;

    /// <summary>Also writes the log into the file from now on.</summary>
    public void KeepIn(LogFile file)
    {
        _file = file;
        _disk.Add(file.Begin);
    }

    public void Write(in LogLine line)
    {
        var kept = line;
        _terminal.Add(() => Print(kept));
        if (_file is { } file) _disk.Add(() => file.Write(kept));
    }

    /// <summary>Returns when everything is written, or after the longest wait. Lines that are logged later may be lost.</summary>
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

    /// <summary>Runs tasks one after another on the thread pool.</summary>
    sealed class Queue
    {
        /// <summary>The most tasks that can wait. Further ones are lost.</summary>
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
