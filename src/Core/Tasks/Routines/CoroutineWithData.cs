using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Runs a routine on a component, at once, and keeps the last value that it or a routine inside it handed back.
/// It can be waited for, and so can its <see cref="coroutine"/>.
/// </summary>
public sealed class CoroutineWithData : IOutcome
{
    readonly Witness _witness = new();

    public CoroutineWithData(Component owner, IEnumerator target) => coroutine = owner.Run(_witness.Follow(target));

    public Routine coroutine { get; }

    /// <summary>Also set when the owner went away before the end.</summary>
    public bool isFinished => coroutine.IsDone;

    /// <summary>What ended the routine before its time; it is not logged.</summary>
    public Exception? ex => _witness.Fault;

    public object? result => ex is null ? _witness.Last : null;

    object? IEnumerator.Current => isFinished ? result : null;

    bool IEnumerator.MoveNext() => !isFinished;

    void IEnumerator.Reset() { }
}
