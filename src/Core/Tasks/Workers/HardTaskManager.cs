using System.Collections;
using System.Globalization;
using System.Runtime.ExceptionServices;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Hands work that would hold up the frame to a worker thread, and its result back to the main thread.</summary>
public static class HardTaskManager
{
    /// <summary>Workers read and write numbers and dates in it, and so does whoever has given them something to do.</summary>
    public static readonly CultureInfo culture = StringTools.culture;

    /// <summary>
    /// The callback hears of the result in a later frame, never inside this call. It is not called when the action throws; that is
    /// logged. Without an action it is called at once, with nothing.
    /// </summary>
    public static void runHardTask(Func<object?, object?>? action, Action<object?>? cb = null, object? hardTaskArg = null)
    {
        if (action is null)
        {
            cb?.Invoke(null);
            return;
        }
        CultureInfo.CurrentCulture = culture;
        Game.Current.MainThread.Work(() => action(hardTaskArg), result => cb?.Invoke(result));
    }

    /// <summary>The same as something to wait for; what the action throws is found there too.</summary>
    public static CoroutineWithData RunHardTaskAsync(Func<object?, object?> action, object? arg = null)
    {
        var runner = CoroutineRunner.ImmortalInstance ?? throw new InvalidOperationException("The game ends");
        return new CoroutineWithData(runner, Run(action, arg));
    }

    static IEnumerator Run(Func<object?, object?> action, object? arg)
    {
        var isDone = false;
        object? result = null;
        Exception? fault = null;
        runHardTask(Try, _ => isDone = true, arg);
        while (!isDone) yield return null;
        if (fault != null) ExceptionDispatchInfo.Throw(fault);
        yield return result;

        object? Try(object? given)
        {
            try
            {
                result = action(given);
            }
            catch (Exception e)
            {
                fault = e;
            }
            return null;
        }
    }
}
