using System.Collections;

namespace Spindrift.Engine;

/// <summary>A running routine. Another routine that yields it waits for its end.</summary>
public sealed class Routine
{
    internal readonly Stack<IEnumerator> Steps = new(2);
    internal readonly Component Owner;
    internal int Frame, FrameEnd;
    internal double Until;
    internal bool IsReal, AtFrameEnd, IsAwaited, IsStepping;
    internal Routine? WaitsFor;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        Steps.Push(steps);
    }

    public bool IsDone { get; internal set; }

    /// <summary>Ends the routine where it stands; its <c>finally</c> blocks run.</summary>
    public void Stop()
    {
        IsDone = true;
        if (!IsStepping) Unwind();
    }

    internal void Unwind()
    {
        while (Steps.TryPop(out var steps))
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e, Owner);
            }
        }
    }
}
