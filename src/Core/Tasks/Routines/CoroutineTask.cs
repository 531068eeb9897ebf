using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// A routine with a result: the last value that it or a routine inside it yields, if that is a
/// <typeparamref name="T"/>. It begins when it is first waited for, and goes on when the scene changes.
/// </summary>
public class CoroutineTask<T> : IOutcome
{
    readonly Func<IEnumerator>? _factory;
    Routine? _driver;

    public CoroutineTask(Func<IEnumerator> factory) => _factory = factory;

    CoroutineTask() { }

    public T? Result { get; set; }

    /// <summary>The exception that ended the task, or null. It is not thrown to those who wait, so they have to check it.</summary>
    public Exception? Exception { get; set; }

    public bool isFinished { get; private set; }

    object? IEnumerator.Current => isFinished ? Result : null;

    public static CoroutineTask<T> FromResult(T result) => new() { Result = result, isFinished = true };

    /// <summary>Makes the task start again when it is next waited for. A task made from a result keeps that.</summary>
    public void Reset()
    {
        if (_factory is null) return;
        _driver?.Stop();
        _driver = null;
        isFinished = false;
        Result = default;
    }

    public bool MoveNext()
    {
        if (isFinished) return false;
        _driver ??= CoroutineRunner.ImmortalInstance?.RunCoroutine(Drive());
        return true;
    }

    IEnumerator Drive()
    {
        Exception = null;
        var witness = new Witness();
        yield return witness.Follow(Begin());
        if (witness.Fault is { } fault)
        {
            Log.Exception(fault);
            Exception = fault;
            Result = default;
        }
        else if (witness.Last is T result)
        {
            Result = result;
        }
        isFinished = true;
    }

    IEnumerator Begin()
    {
        yield return _factory!();
    }
}

public sealed class CoroutineTask(Func<IEnumerator> factory) : CoroutineTask<object>(factory);
