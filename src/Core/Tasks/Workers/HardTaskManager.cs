using System.Collections;
using System.Globalization;
using System.Runtime.ExceptionServices;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Runs slow work on a worker thread, and delivers its result on the main thread.</summary>
public static class HardTaskManager
{
    /// <summary>The culture that workers use for numbers and dates. Code that exchanges texts with them must use it too.</summary>
    public static readonly CultureInfo culture = StringTools.culture;

    /// <summary>
    /// Runs an action on a worker. The callback gets the result in a later frame; it is not called
    /// when the action throws, which is logged. Without an action it is called at once, with null.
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

    /// <summary>Runs an action on a worker. A routine can wait for the result, which also contains an exception of the action.</summary>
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
