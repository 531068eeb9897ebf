using System.Reflection;
using System.Runtime.ExceptionServices;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Lets any thread call functions that belong to the main thread.</summary>
public static class InGThreadInvoker
{
    /// <summary>
    /// Calls a function on the main thread and waits for its result. Its exceptions are passed on.
    /// The main thread must not be waiting for the caller meanwhile.
    /// </summary>
    public static object? RunInGThread(Delegate function, params object?[] args) =>
        Game.Current.MainThread.Ask(() => Call(function, args));

    /// <summary>
    /// Calls a function on the main thread without waiting. If this is the main thread, the call is made at once and null is returned.
    /// </summary>
    public static InGThreadReturner.GThreadSynchronizeInvoke? RunInGThreadAsync(Delegate function, params object?[] args)
    {
        if (Game.Current.MainThread.IsHere)
        {
            Call(function, args);
            return null;
        }
        return InGThreadReturner.GThreadSynchronizeInvoke.Once(function, args);
    }

    // Throws the function's own exception instead of the one that reflection wraps around it.
    internal static object? Call(Delegate function, object?[]? args)
    {
        try
        {
            return function.DynamicInvoke(args);
        }
        catch (TargetInvocationException e) when (e.InnerException != null)
        {
            ExceptionDispatchInfo.Throw(e.InnerException);
            throw;
        }
    }
}
