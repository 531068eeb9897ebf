using System.Collections.Concurrent;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Whatever is done to one file happens in the order in which it was asked for, on workers or on the spot.</summary>
public sealed class FileTurns
{
    readonly ConcurrentDictionary<string, Line> _lines = [];

    /// <summary>On a worker; the result comes on the main thread. The work must not throw.</summary>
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

    /// <summary>Here, after what waits for its worker.</summary>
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
