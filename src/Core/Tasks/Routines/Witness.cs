using System.Collections;

namespace Spindrift.Core;

/// <summary>Follows a routine through everything that it hands back: keeps the last value, and what one of them threw.</summary>
public sealed class Witness
{
    /// <summary>Waits count too; they are values like any other.</summary>
    public object? Last { get; private set; }

    public Exception? Fault { get; private set; }

    /// <summary>The routine to run in place of the given one. It ends early, and without throwing, after a fault.</summary>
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

/// <summary>A routine whose current value, once it has ended, is its result.</summary>
interface IOutcome : IEnumerator;
