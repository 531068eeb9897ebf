using System.Collections;

namespace Spindrift.Engine;

/// <summary>The handle of a running routine. Another routine that yields it waits for its end.</summary>
public sealed class Routine
{
    internal readonly Stack<IEnumerator> Steps = new(2);
    internal Component Owner = null!;
    internal int Frame;
    internal double Until;
    internal bool IsReal, AtFrameEnd, IsAwaited;
    internal WaitWhile? Condition;
    internal Routine? WaitsFor;

    public bool IsDone { get; internal set; }

    public void Stop() => IsDone = true;
}
