using System.Collections;
using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Chains tasks: the result of one is passed to the next.</summary>
public static class CoroutineTaskExtensions
{
    public static CoroutineTask<T> ContinueWith<T>(this CoroutineTask<T> task, Func<T?, IEnumerator> factory) =>
        task.ContinueWith<T, T>(factory);

    /// <summary>Runs a routine made from the task's result after it. The first task runs again even if it has finished before.</summary>
    public static CoroutineTask<TResult> ContinueWith<T, TResult>(this CoroutineTask<T> task, Func<T?, IEnumerator> factory) =>
        new(() => NextTask(task, factory));

    public static IEnumerator NextTask<T>(CoroutineTask<T> task, Func<T?, IEnumerator> factory)
    {
        task.Reset();
        while (task.MoveNext()) yield return null;
        yield return factory(task.Result);
    }
}
