using System.Collections;

namespace Spindrift.Core;

/// <summary>Follows a routine and all routines inside it, keeping the last value and the exception if one was thrown.</summary>
public sealed class Witness
{
    /// <summary>The last value that was yielded. Waits count as values too.</summary>
    public object? Last { get; private set; }

    public Exception? Fault { get; private set; }

    /// <summary>A routine to run instead of the given one. After an exception it ends without throwing.</summary>
    public IEnumerator Follow(IEnumerator steps)
    {
        try
        {
            while (TryStep(steps))
            {
                if (steps.Current is IEnumerator inner) yield return Follow(inner);
                else yield return Last = steps.Current;
                if (Fault != null) yield break;
            }
            if (steps is IOutcome) Last = steps.Current;
        }
        finally
        {
            (steps as IDisposable)?.Dispose();
        }
    }

    bool TryStep(IEnumerator steps)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception e)
        {
            Fault = e;
            return false;
        }
    }
}

/// <summary>A routine whose current value after its end is its result.</summary>
interface IOutcome : IEnumerator;
