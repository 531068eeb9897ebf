using System.Collections.Concurrent;

namespace Spindrift.Engine;

/// <summary>
/// The one door through which work from other threads comes back: everything posted here runs at the beginning of a later frame.
/// </summary>
public sealed class MainThread
{
    readonly int _thread = Environment.CurrentManagedThreadId;
    readonly ConcurrentQueue<Action> _posted = new();

    public bool IsHere => Environment.CurrentManagedThreadId == _thread;

    public void Post(Action work) => _posted.Enqueue(work);

    /// <summary>Runs the work on the main thread and waits for its result. On the main thread it runs at once.</summary>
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
        return answer.Task.GetAwaiter().GetResult();
    }

    /// <summary>Runs work on a pool thread and hands the result over on the main thread, never inside this call.</summary>
    public void Work<T>(Func<T> work, Action<T> done) => Task.Run(() =>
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
    });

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
}
