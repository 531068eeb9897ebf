using System.Collections.Concurrent;

namespace Spindrift.Engine;

/// <summary>
/// The one door through which work from other threads comes back: everything posted here runs at the beginning of a later frame.
/// </summary>
public sealed class MainThread
{
    /// <summary>How long a game that ends waits for its workers.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(3);

    readonly ConcurrentQueue<Action> _posted = new();
    int _thread = Environment.CurrentManagedThreadId, _working, _vital;
    volatile bool _isOver;

    public bool IsHere => Environment.CurrentManagedThreadId == _thread;

    /// <summary>Work is under way, or its result has not been handed over yet.</summary>
    public bool IsAwaited => Volatile.Read(ref _working) > 0 || !_posted.IsEmpty;

    public void Post(Action work) => _posted.Enqueue(work);

    /// <summary>
    /// Runs the work on the main thread and waits for its result. On the main thread it runs at once.
    /// Throws <see cref="OperationCanceledException"/> when the game ends first.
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

    /// <summary>Runs work on a pool thread and hands the result over on the main thread, never inside this call.</summary>
    /// <param name="isVital">False: it leaves nothing behind, so a game that ends does not wait for it.</param>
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

    /// <summary>For those who step a game by hand: blocks until no worker is busy. False when the time ran out first.</summary>
    public bool AwaitWorkers(TimeSpan patience) => SpinWait.SpinUntil(() => Volatile.Read(ref _working) == 0, patience);

    /// <summary>Scene objects, preferences and the like belong to the main thread: fails loudly anywhere else.</summary>
    internal void Check()
    {
        if (!IsHere) throw new InvalidOperationException("Only the main thread may do this; post the work to it");
    }

    /// <summary>Whoever steps the game is its main thread.</summary>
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

    /// <summary>Lets the workers finish what they have begun, such as a file half written.</summary>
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
