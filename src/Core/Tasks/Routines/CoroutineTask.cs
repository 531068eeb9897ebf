using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// A routine with a result, which is the last value that it or a routine inside it hands back, when that is a
/// <typeparamref name="T"/>. It begins when somebody first waits for it, and runs on whatever scene is shown.
/// </summary>
public class CoroutineTask<T> : IOutcome
{
    readonly Func<IEnumerator>? _factory;
    Routine? _driver;

    public CoroutineTask(Func<IEnumerator> factory) => _factory = factory;

    CoroutineTask() { }

    public T? Result { get; set; }

    /// <summary>What ended the task before its time. Those who wait for it are not disturbed, so they have to look here.</summary>
    public Exception? Exception { get; set; }

    public bool isFinished { get; private set; }

    object? IEnumerator.Current => isFinished ? Result : null;

    public static CoroutineTask<T> FromResult(T result) => new() { Result = result, isFinished = true };

    /// <summary>The next one to wait for it starts it anew. A task made from a result keeps that.</summary>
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
