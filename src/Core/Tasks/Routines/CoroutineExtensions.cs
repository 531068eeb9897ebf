using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

public static class CoroutineExtensions
{
    /// <summary>Lists and stacks for reuse by <c>WaitAll</c>.</summary>
    sealed class Pools
    {
        public readonly Stack<List<Stack<IEnumerator>>> Lists = new(1);
        public readonly Stack<Stack<IEnumerator>> Stacks = new(2);
    }

    /// <summary>
    /// Runs a routine. An exception thrown by it or by a routine inside it goes to the function, or without one to the log.
    /// </summary>
    public static Routine StartCoroutineSafe(this Component owner, IEnumerator routine, Action<Exception>? onException = null) =>
        owner.Run(Guard(owner, routine, onException));

    public static IEnumerator Enqueque(this IEnumerator start, IEnumerator next)
    {
        yield return start;
        yield return next;
    }

    public static IEnumerator WaitAll(this Component? owner, int amount, Func<int, IEnumerator> factoryMethod) =>
        owner.WaitAll(Enumerable.Range(0, amount), factoryMethod);

    public static IEnumerator WaitAll<T>(this Component? owner, IEnumerable<T> items, Func<T, IEnumerator> factoryMethod) =>
        owner.WaitAll(items.Select(factoryMethod).Distinct());

    /// <summary>
    /// Runs several routines side by side until all have ended. They continue in each frame: a <see cref="Wait"/> for seconds
    /// or for the end of the frame counts as one frame here. Conditions and routines inside routines are waited for.
    /// </summary>
    public static IEnumerator WaitAll(this Component? owner, IEnumerable<IEnumerator> routines)
    {
        var pools = Game.Shared<Pools>();
        if (!pools.Lists.TryPop(out var running)) running = [];
        foreach (var routine in routines)
        {
            if (!pools.Stacks.TryPop(out var steps)) steps = new Stack<IEnumerator>(1);
            steps.Push(routine);
            running.Add(steps);
        }
        return StepAll(pools, running);
    }

    static IEnumerator StepAll(Pools pools, List<Stack<IEnumerator>> running)
    {
        try
        {
            while (true)
            {
                var isOver = true;
                for (var i = 0; i < running.Count; i++) isOver &= !Step(running[i]);
                if (isOver) break;
                yield return null;
            }
        }
        finally
        {
            foreach (var steps in running)
            {
                while (steps.TryPop(out var left)) (left as IDisposable)?.Dispose();
                pools.Stacks.Push(steps);
            }
            running.Clear();
            pools.Lists.Push(running);
        }
    }

    /// <summary>Runs a routine up to its next wait. Returns false when it has ended.</summary>
    static bool Step(Stack<IEnumerator> steps)
    {
        while (steps.TryPeek(out var top))
        {
            if (!top.MoveNext()) steps.Pop();
            else if (top.Current is IEnumerator inner) steps.Push(inner);
            else return true;
        }
        return false;
    }

    static IEnumerator Guard(Component owner, IEnumerator routine, Action<Exception>? onException)
    {
        var witness = new Witness();
        yield return witness.Follow(routine);
        if (witness.Fault is not { } fault) yield break;
        if (onException != null) onException(fault);
        else Log.Error(fault.ToString(), owner);
    }
}
