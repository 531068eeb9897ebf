using System.Collections.Concurrent;

namespace Spindrift.Engine;

/// <summary>
/// Brings work from other threads back to the main thread: everything posted here runs at the beginning of a later frame.
/// </summary>
public sealed class MainThread
{
    /// <summary>The time for which a game that ends waits for its workers.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(3);

    readonly ConcurrentQueue<Action> _posted = new();
    int _thread = Environment.CurrentManagedThreadId, _working, _vital;
    volatile bool _isOver;

    public bool IsHere => Environment.CurrentManagedThreadId == _thread;

    /// <summary>Whether work is going on or its result has not been delivered yet.</summary>
    public bool IsAwaited => Volatile.Read(ref _working) > 0 || !_posted.IsEmpty;

    public void Post(Action work) => _posted.Enqueue(work);

    /// <summary>
    /// Runs the work on the main thread and waits for its result. On the main thread it runs at
    /// once. Throws <see cref="OperationCanceledException"/> when the game ends first.
    /// </summary>
    public T Ask<T>(Func<T> work)
    {
        if (IsHere) return work();
        var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        Post(() =>
        {
            try
            {
                answer.SetResult(work());
            }
            catch (Exception e)
            {
                answer.SetException(e);
            }
        });
        while (Task.WaitAny([answer.Task], 100) < 0)
            if (_isOver) throw new OperationCanceledException("The game has ended");
        return answer.Task.GetAwaiter().GetResult();
    }

    /// <summary>Runs work on a pool thread and passes its result to <paramref name="done"/> on the main thread, in a later frame.</summary>
    /// <param name="isVital">Whether a game that ends waits for the work. False for work that leaves nothing behind.</param>
    public void Work<T>(Func<T> work, Action<T> done, bool isVital = true)
    {
        Interlocked.Increment(ref _working);
        if (isVital) Interlocked.Increment(ref _vital);
        Task.Run(() =>
        {
            try
            {
                var result = work();
                Post(() => done(result));
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
            finally
            {
                if (isVital) Interlocked.Decrement(ref _vital);
                Interlocked.Decrement(ref _working);
            }
        });
    }

    /// <summary>Blocks until no worker is busy, for code that steps a game by hand. Returns false when the time ran out first.</summary>
    public bool AwaitWorkers(TimeSpan patience) => SpinWait.SpinUntil(() => Volatile.Read(ref _working) == 0, patience);

    /// <summary>Throws on any thread but the main one, to which scene objects, preferences and the like belong.</summary>
    internal void Check()
    {
        if (!IsHere) throw new InvalidOperationException("Only the main thread may do this; post the work to it");
    }

    /// <summary>Makes the calling thread the main thread.</summary>
    internal void Enter() => _thread = Environment.CurrentManagedThreadId;

    internal void Deliver()
    {
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var work); left--)
        {
            try
            {
                work();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }

    /// <summary>Waits until the workers have finished what they began, such as a half-written file.</summary>
    public void Finish() => Finish(ref _working);

    internal void FinishWhatIsVital() => Finish(ref _vital);

    void Finish(ref int busy)
    {
        var begun = Environment.TickCount64;
        while ((Volatile.Read(ref busy) > 0 || !_posted.IsEmpty) && Environment.TickCount64 - begun < s_patience.TotalMilliseconds)
        {
            Deliver();
            if (Volatile.Read(ref busy) > 0) Thread.Sleep(1);
        }
    }

    internal void Close() => _isOver = true;
}
