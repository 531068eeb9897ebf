using System.Collections.Concurrent;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Runs the operations on each file in the order in which they were requested, on workers or on the calling thread.</summary>
public sealed class FileTurns
{
    readonly ConcurrentDictionary<string, Line> _lines = [];

    /// <summary>Runs work on a worker and delivers its result on the main thread. The work must not throw.</summary>
    public static void Later<T>(string path, Func<T> work, Action<T> done)
    {
        var (line, mainThread) = (LineOf(path), Game.Current.MainThread);
        line.Waiting.Enqueue(() =>
        {
            var result = work();
            mainThread.Post(() => done(result));
        });
        mainThread.Work(
            () =>
            {
                lock (line.Turn)
                    if (line.Waiting.TryDequeue(out var first)) first();
                return true;
            },
            static _ => { });
    }

    /// <summary>Runs work on the calling thread, after all earlier work on this file.</summary>
    public static void Now(string path, Action work)
    {
        var line = LineOf(path);
        var isItsTurn = line.Turn.IsHeldByCurrentThread;
        lock (line.Turn)
        {
            while (!isItsTurn && line.Waiting.TryDequeue(out var earlier)) earlier();
            work();
        }
    }

    static Line LineOf(string path) => Game.Shared<FileTurns>()._lines.GetOrAdd(path, static _ => new Line());

    sealed class Line
    {
        public readonly ConcurrentQueue<Action> Waiting = new();
        public readonly Lock Turn = new();
    }
}
