using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Runs a routine on a component, starting at once, and keeps the last value that it or a routine
/// inside it yielded. Routines can wait for it or for its <see cref="coroutine"/>.
/// </summary>
public sealed class CoroutineWithData : IOutcome
{
    readonly Witness _witness = new();

    public CoroutineWithData(Component owner, IEnumerator target) => coroutine = owner.Run(_witness.Follow(target));

    public Routine coroutine { get; }

    /// <summary>Whether the routine has ended, even if only because its owner was destroyed.</summary>
    public bool isFinished => coroutine.IsDone;

    /// <summary>The exception that ended the routine, or null. It is not logged.</summary>
    public Exception? ex => _witness.Fault;

    public object? result => ex is null ? _witness.Last : null;

    object? IEnumerator.Current => isFinished ? result : null;

    bool IEnumerator.MoveNext() => !isFinished;

    void IEnumerator.Reset() { }
}
